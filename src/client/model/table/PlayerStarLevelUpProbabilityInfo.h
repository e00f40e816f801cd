#pragma once
#include "model/table/Table.h"

// What raising the chance of the next star level brings and costs: the n-th row is for the n-th time.
struct PlayerStarLevelUpProbabilityInfo : Record {
  static constexpr TableForm table{"playerStarLevelUpProbabilityInfo", "", Form::perRow};
  int id = 0, probability = 0, number = 0, cost = 0;
  Fields fields() const override { FIELDS(id, probability, number, cost); }
};
