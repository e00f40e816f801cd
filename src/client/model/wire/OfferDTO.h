#pragma once
#include "base/Record.h"

// What all offers of the mall have in common. No offer travels as one of these.
struct OfferDTO : Record {
  int itemXmlId = 0;
  int coinType = 0;  // the item that pays: 1000 gold, 1001 diamonds, 1003 points, 1009 bound diamonds
  int price = 0;
  int discount = 0;  // per cent of the price that is charged; 0 all of it

  int getActualPrice() const { return discount == 0 ? price : static_cast<int>(int64_t(price) * discount / 100); }
  std::string coinTypeStr() const;  // empty when nobody knows it
  std::string coinImgName() const;  // of its picture in the shared pack
};
