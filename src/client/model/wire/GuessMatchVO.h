#pragma once
#include "base/Record.h"

// The match on which everyone may stake now. Stakes are on a home win, a draw, an away win: all managers' and the own.
struct GuessMatchVO : Record {
  int homeTeamId = 0, guestTeamId = 0;
  int winTotalBet = 0, winBet = 0, drawTotalBet = 0, drawBet = 0, loseTotalBet = 0, loseBet = 0;
  double remainTime = 0;  // seconds
  int betStatus = -1;     // -1 not open yet, 0 open, 1 in play
  Fields fields() const override {
    FIELDS(homeTeamId, guestTeamId, winTotalBet, winBet, drawTotalBet, drawBet, loseTotalBet, loseBet, remainTime,
           betStatus);
  }
};
