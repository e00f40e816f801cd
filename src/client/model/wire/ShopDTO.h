#pragma once
#include "model/wire/OfferDTO.h"

// A ware, or a gift bag, which isn't offered for ever.
struct ShopDTO : OfferDTO {
  bool onOrNot = false;
  int leftCount = 0;  // that can be bought; negative: as many as one likes
  std::string buyCondition;
  int leftTime = 0;  // ms
  Fields fields() const override {
    FIELDS(itemXmlId, onOrNot, coinType, price, discount, leftCount, buyCondition, leftTime);
  }
};
