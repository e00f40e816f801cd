#pragma once
#include "base/Record.h"

// A friend's match that can be watched.
struct FriendWarVO : Record {
  int64_t roleId = 0;
  std::string roleName, homeName, awayName;
  int roleLevel = 0;
  int residueTime = 0;  // seconds left
  int drainFatigue = 0;
  Fields fields() const override { FIELDS(roleId, roleName, roleLevel, homeName, awayName, residueTime, drainFatigue); }
};
