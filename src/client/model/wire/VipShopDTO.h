#pragma once
#include "Record.h"

struct VipShopDTO : Record {
  int itemXmlId = 0, coinType = 0, price = 0, discount = 0;  // as in `ShopDTO`
  double leftTime = 0;                                       // ms that a bought card still lasts
  Fields fields() const override { FIELDS(itemXmlId, coinType, price, discount, leftTime); }
};
