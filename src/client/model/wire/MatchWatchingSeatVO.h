/*
 * A manager in the audience of a match, with his seat and whether he is a friend.
 */
#pragma once
#include "base/Record.h"

struct MatchWatchingSeatVO : Record {
  int64_t roleId = 0;
  std::string roleName;
  int roleLevel = 0;
  bool isFriend = false;
  int type = 0, seatNum = 0;
  Fields fields() const override { FIELDS(roleId, roleName, roleLevel, isFriend, type, seatNum); }
};
