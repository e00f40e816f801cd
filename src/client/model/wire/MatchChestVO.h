/*
 * The chests that belong to a match, as a list of pairs of type and number.
 */
#pragma once
#include "base/Record.h"

struct MatchChestBeanVO : Record {
  int chestType = 0, chestNum = 0;
  Fields fields() const override { FIELDS(chestType, chestNum); }
};

struct MatchChestVO : Record {
  int64_t matchId = 0;
  std::vector<Ref<MatchChestBeanVO>> chestList;
  Fields fields() const override { FIELDS(matchId, chestList); }
};
