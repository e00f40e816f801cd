/*
 * Carries a World Cup manager's id, name, head picture and strength.
 */
#pragma once
#include "base/Record.h"

struct WorldCupRoleVO : Record {
  int64_t roleId = 0;
  std::string roleName, headImg;
  int strength = 0;
  Fields fields() const override { FIELDS(roleId, roleName, headImg, strength); }
};
