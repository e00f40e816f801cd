/*
 * Joins a match's final score and stakes with a ranking, whose lines are GuessRankVO records.
 */
#pragma once
#include "model/wire/GuessRankVO.h"

// The last match that had stakes, and how it ended.
struct LastGuessMatchVO : Record {
  int homeTeamId = 0, guestTeamId = 0;
  int hostGoals = 0, guestGoals = 0;
  int winGold = 0;
  // For each outcome, the stakes of all managers come first, then the own.
  int winTotalBet = 0, winBet = 0, drawTotalBet = 0, drawBet = 0, loseTotalBet = 0, loseBet = 0;
  std::vector<Ref<GuessRankVO>> ranks;
  int weather = 0;
  Fields fields() const override {
    FIELDS(homeTeamId, guestTeamId, hostGoals, guestGoals, winGold, winTotalBet, winBet, drawTotalBet, drawBet,
           loseTotalBet, loseBet, ranks, weather);
  }
};
