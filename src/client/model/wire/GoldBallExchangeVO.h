#pragma once
#include "base/Record.h"

// What can be had for golden balls.
struct GoldBallExchangeVO : Record {
  int64_t id = 0;
  int goldBallCount = 0;
  int itemType = 0;  // 1 an item, 2 a player
  int itemSubType = 0, itemId = 0, itemCount = 0;
  double exchangeEndTime = 0;  // server time in ms
  bool buffOrNot = false;
  Fields fields() const override {
    FIELDS(id, goldBallCount, itemType, itemSubType, itemId, itemCount, exchangeEndTime, buffOrNot);
  }
};
