#pragma once
#include "Record.h"

// An offer of the mall.
struct ShopDTO : Record {
  int itemXmlId = 0;
  bool onOrNot = false;
  int coinType = 0;  // the item that pays: 1000 gold, 1001 diamonds, 1003 points
  int price = 0;
  int discount = 0;   // per cent of the price that is charged; 0 all of it
  int leftCount = 0;  // negative: as many as one likes
  std::string buyCondition;
  int leftTime = 0;  // ms
  Fields fields() const override {
    FIELDS(itemXmlId, onOrNot, coinType, price, discount, leftCount, buyCondition, leftTime);
  }
};
