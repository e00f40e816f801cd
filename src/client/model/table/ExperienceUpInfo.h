#pragma once
#include "model/table/Table.h"

// A training on a ground of that level.
struct ExperienceUpInfo : Record {
  static constexpr TableForm table{"experienceUpInfo", "", Form::perRow};
  int id = 0, level = 0;
  double time = 0;     // minutes
  int endDiamond = 0;  // that end it at once
  Fields fields() const override { FIELDS(id, level, time, endDiamond); }
};
