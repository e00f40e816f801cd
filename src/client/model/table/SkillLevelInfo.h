#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

struct SkillLevelInfo : Record {
  static constexpr TableForm table{"skillLevelInfo", "", Form::perRow};
  int id = 0, skillId = 0, level = 0;
  Bonuses additions;
  int costGold = 0, costBook = 0;
  int probability = 0;                     // of success, per cent
  std::string missLevel, missProbability;  // where a failed upgrade may end
  Fields fields() const override {
    FIELDS(id, skillId, level, additions, costGold, costBook, probability, missLevel, missProbability);
  }
};
