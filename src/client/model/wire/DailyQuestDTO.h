#pragma once
#include "Record.h"

// How far a task is.
struct DailyQuestDTO : Record {
  int xmlId = 0, currValue = 0;
  int currState = 0;  // 0 under way, 1 done, 2 rewarded
  Fields fields() const override { FIELDS(xmlId, currValue, currState); }
};
