#pragma once
#include "base/Record.h"

// A line of the world chat.
struct ChatVO : Record {
  int64_t roleId = 0;  // 0: the system speaks
  std::string headImg, roleName, msg;
  Fields fields() const override { FIELDS(roleId, headImg, roleName, msg); }
};
