/*
 * A ranking line: the place, the name and the gold won.
 */
#pragma once
#include "base/Record.h"

struct GuessRankVO : Record {
  int rankNum = 0;
  std::string roleName;
  int winGold = 0;
  Fields fields() const override { FIELDS(rankNum, roleName, winGold); }
};
