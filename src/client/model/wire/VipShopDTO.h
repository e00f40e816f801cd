#pragma once
#include "model/wire/OfferDTO.h"

struct VipShopDTO : OfferDTO {
  double leftTime = 0;  // ms that a bought card still lasts
  Fields fields() const override { FIELDS(itemXmlId, coinType, price, discount, leftTime); }
};
