/*
 * Describes the kinds of player search as a table: when each unlocks, what it costs and which
 * qualities it concerns, with two methods that put the level and the qualities into words.
 */
#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

struct PlayerSearchInfo : Record {
  static constexpr TableForm table{"playerSearchInfo", "playerSearch", Form::lenient};
  int id = 0;
  int type = 0;         // 1 for points, otherwise for diamonds
  int searchLevel = 0;  // 1 to 5
  int unlock = 0;       // at this manager level
  // Quality numbers, which `getPlayerQualityStr` turns into letters in this order.
  Numbers playerQuality;
  int probability = 0, cost = 0, diamond = 0;
  Fields fields() const override { FIELDS(id, type, searchLevel, unlock, playerQuality, probability, cost, diamond); }

  std::string getSearchLevelStr() const;
  std::string getPlayerQualityStr() const;
};
