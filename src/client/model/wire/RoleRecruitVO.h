/*
 * The manager's recruiting state, with a separate time for each of three grades.
 */
#pragma once
#include "base/Record.h"

struct RoleRecruitVO : Record {
  int rpValue = 0;
  double primaryRecruitTime = 0, mediumRecruitTime = 0, higerRecruitTime = 0;
  Fields fields() const override { FIELDS(rpValue, primaryRecruitTime, mediumRecruitTime, higerRecruitTime); }
};
