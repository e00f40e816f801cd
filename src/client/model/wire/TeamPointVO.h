/*
 * Carries a team's wins, draws, losses and points under its teamId.
 */
#pragma once
#include "base/Record.h"

struct TeamPointVO : Record {
  int teamId = 0;
  int winCount = 0, drawCount = 0, loseCount = 0, point = 0;
  Fields fields() const override { FIELDS(teamId, winCount, drawCount, loseCount, point); }
};
