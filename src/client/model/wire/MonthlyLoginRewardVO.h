#pragma once
#include "base/Record.h"

// A day of the monthly sign-in.
struct MonthlyLoginRewardVO : Record {
  int month = 0, dayOfMonth = 0, itemType = 0;
  std::vector<int> itemIds, nums;
  bool isSignUp = false;
  Fields fields() const override { FIELDS(month, dayOfMonth, itemType, itemIds, nums, isSignUp); }
};
