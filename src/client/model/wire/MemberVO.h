#pragma once
#include "base/Record.h"

// Someone in a match room.
struct MemberVO : Record {
  int position = 0;  // 1 the home side, 2 the away side
  int64_t roleId = 0;
  std::string roleName, headImg, teamEmblem;
  bool isReady = false;
  Fields fields() const override { FIELDS(position, roleId, roleName, headImg, teamEmblem, isReady); }
};
