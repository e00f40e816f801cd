#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

// A milestone of the manager's team. All his players gain by it.
struct TeamAchievementInfo : Record {
  static constexpr TableForm table{"teamAchievementInfo", "", Form::perRow};
  int id = 0;
  std::string name;
  int type = 0, condition = 0, number = 0;
  Bonuses effects;
  std::string description;  // the text itself
  Fields fields() const override { FIELDS(id, name, type, condition, number, effects, description); }

  void onLoaded();
};
