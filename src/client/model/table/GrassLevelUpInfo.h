#pragma once
#include "model/table/Table.h"

// What the training ground's next level takes.
struct GrassLevelUpInfo : Record {
  static constexpr TableForm table{"grassLevelUpInfo", "grassLevelUp", Form::lenient};
  int id = 0, level = 0, money = 0;
  int grade = 0;  // the manager level that this level needs
  Fields fields() const override { FIELDS(id, level, money, grade); }
};
