/*
 * Carries a VIP level and its experience, both zero by default.
 */
#pragma once
#include "base/Record.h"

struct RoleVipVO : Record {
  int vipLevel = 0, vipExp = 0;
  Fields fields() const override { FIELDS(vipLevel, vipExp); }
};
