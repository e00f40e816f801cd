#pragma once
#include "base/Record.h"

// A seat on the bench of the standing line-up.
struct RoleBackUpVO : Record {
  int position = 0;  // 1 to 8
  bool isUnlock = false;
  int unlockType = 0;   // 1: at a manager level; otherwise for diamonds
  int unlockValue = 0;  // that level, or that many diamonds
  Fields fields() const override { FIELDS(position, isUnlock, unlockType, unlockValue); }

  bool needsLevel() const { return unlockType == 1; }
};
