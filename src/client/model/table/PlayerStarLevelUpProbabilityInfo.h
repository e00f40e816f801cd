#pragma once
#include "model/table/Table.h"

// Raises of the next star level's chance: the n-th row has what n of them bring together, and what the n-th costs.
struct PlayerStarLevelUpProbabilityInfo : Record {
  static constexpr TableForm table{"playerStarLevelUpProbabilityInfo", "", Form::perRow};
  int id = 0, probability = 0, number = 0, cost = 0;
  Fields fields() const override { FIELDS(id, probability, number, cost); }
};
