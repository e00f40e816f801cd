#pragma once
#include "base/Record.h"

// Asks for a new coach.
struct RoleDTO : Record {
  std::string username, roleName;
  int headImg = 0;
  Fields fields() const override { FIELDS(username, roleName, headImg); }
};
