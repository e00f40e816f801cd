#pragma once
#include "base/Record.h"

// A league match with the manager's prediction.
struct LeagueRenderVO : Record {
  int64_t guessId = 0;
  double startTime = 0;  // server time in ms
  int homeTeamId = 0, awayTeamId = 0;
  int homeGoals = -1, awayGoals = -1;  // -1 before it is played
  int state = 0;                       // 0 open for predictions, 1 in play, 2 finished
  int bet = -2;                        // 1 home win, 0 draw, -1 away win, -2 none
  Fields fields() const override {
    FIELDS(guessId, startTime, homeTeamId, awayTeamId, homeGoals, awayGoals, state, bet);
  }

  // 1 right, -1 wrong, 0 nothing to tell.
  int isGuessResult() const {
    if (state != 2 || bet < -1 || bet > 1) return 0;
    int result = (homeGoals > awayGoals) - (homeGoals < awayGoals);
    return bet == result ? 1 : -1;
  }
};
