#pragma once
#include "base/Record.h"

// An auction.
struct TradeVO : Record {
  int id = 0;
  int64_t roleId = 0, maxRoleId = 0;  // the seller, and who bids most
  int myPrice = 0;                    // the manager's own bid
  int itemXmlId = 0, itemNum = 0;
  double leftTime = 0, endTime = 0;  // ms
  int minPrice = 0;
  int maxPrice = 0;    // buys it at once; 0: can't
  int currPrice = 0;   // the highest bid
  int tradeState = 0;  // 0 while it runs
  Fields fields() const override {
    FIELDS(id, roleId, maxRoleId, myPrice, itemXmlId, itemNum, leftTime, endTime, minPrice, maxPrice, currPrice,
           tradeState);
  }
};
