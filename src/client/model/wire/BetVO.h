#pragma once
#include "base/Record.h"

struct BetVO : Record {
  int bet = 0;  // 1 home win, 0 draw, -1 away win
  int amount = 0;
  Fields fields() const override { FIELDS(bet, amount); }
};
