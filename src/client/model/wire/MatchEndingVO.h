#pragma once
#include "base/Record.h"

struct MatchEndingVO : Record {
  int64_t id = 0;
  int hostScore = 0, awayScore = 0;
  int totalFrame = 0;    // server frames
  Value statisticsData;  // rows of [name, home value, away value]
  Fields fields() const override { FIELDS(id, hostScore, awayScore, totalFrame, statisticsData); }
};
