#pragma once
#include <algorithm>

#include "model/table/Table.h"

// A competition. Several can be of one kind.
struct MatchTypeVO : Record {
  static constexpr TableForm table{"matchInfo", "match", Form::lenient};
  enum Kind {
    ALLSTARTS_MATCH = 1,
    GUESS_MATCH = 5,  // the league, with predictions
    COACH_MATCH = 6,
    FRIENDLY_MATCH = 7,
    DREAM_CUP_FOUR_MATCH = 8,
    DREAM_CUP_SIXTEEN_MATCH = 9,
    RANK = 10,
    AUCTION_MARKET = 12,
    PLAYER_FAN_MATCH = 13,
    AUDITION = 14,
    WORLD_CUP_PRELIMINARY = 15,
    WORLD_CUP = 16,
  };
  static bool isCup(int kind) { return kind == DREAM_CUP_FOUR_MATCH || kind == DREAM_CUP_SIXTEEN_MATCH; }
  static bool hasRoom(int kind) {  // where the two managers meet
    constexpr int kinds[] = {ALLSTARTS_MATCH,  COACH_MATCH, FRIENDLY_MATCH,
                             PLAYER_FAN_MATCH, AUDITION,    WORLD_CUP_PRELIMINARY};
    return std::ranges::count(kinds, kind);
  }

  // The rows that the program itself leads to.
  enum Id {
    allStars = 1000,
    league = 1009,
    coachMatches = 1010,
    bossMatches = 1011,
    dreamCup = 3000,
    market = 7000,
    fanMatch = 8000,
    auditions = 9000,
    preliminaries = 10000
  };

  int id = 0;
  std::string name, subName;
  int type = 0;  // its kind
  int subType = 0, signUpStartTime = 0, signUpEndTime = 0;
  std::string startTime, endTime;  // of each day, "12:00"
  int dailyCount = 0;
  int joinConditionLib = 0;  // a "joinConditionLibInfo" row: the manager level that it takes
  std::string joinConditionDes;
  int joinCostLib = 0;  // another one: what it costs
  int playersLib = 0, formationLib = 0, tacticsLib = 0, skillLib = 0, rankingRewardLib = 0, icon = 0;
  std::string description;
  int winPriceLib = 0;  // a "rewardLibInfo" row
  int losePriceLib = 0;
  Fields fields() const override {
    FIELDS(id, name, subName, type, subType, signUpStartTime, signUpEndTime, startTime, endTime, dailyCount,
           joinConditionLib, joinConditionDes, joinCostLib, playersLib, formationLib, tacticsLib, skillLib,
           rankingRewardLib, icon, description, winPriceLib, losePriceLib);
  }
};

namespace MatchTypeStatic {
inline Ref<MatchTypeVO> getMatchType(int id) { return rowBy<&MatchTypeVO::id>(id); }
inline std::vector<int> getMatchTypeIds(int kind) {
  std::vector<int> ids;
  for (const auto& match : rowsBy<&MatchTypeVO::type>(kind)) ids.push_back(match->id);
  return ids;
}
}  // namespace MatchTypeStatic
