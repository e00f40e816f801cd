#pragma once
#include "base/Record.h"

// One match of a sweep.
struct PveSweepVO : Record {
  int num = 0, pveTeamId = 0;
  int hostGoals = 0, guestGoals = 0;
  Value rewardItems;  // a list of {itemId, num}
  Fields fields() const override { FIELDS(num, pveTeamId, hostGoals, guestGoals, rewardItems); }
};
