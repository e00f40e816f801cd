#pragma once
#include "base/Record.h"

// A bet on the week's league matches.
struct GuessBetVO : Record {
  int64_t roleId = 0;
  int betType = 0;  // 1000 gold, 1001 diamonds
  int betTimes = 1;
  int rightCount = 0;
  int status = 0;  // 1 not settled, 2 lost, 3 a prize to claim, 4 claimed
  Date date;
  int id = 0;
  Fields fields() const override { FIELDS(roleId, betType, betTimes, rightCount, status, date, id); }
};
