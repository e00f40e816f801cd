#pragma once
#include "model/table/Table.h"

// Stakes and prizes of the league's predictions, for each unit of a bet.
struct GuessBetInfo : Record {
  static constexpr TableForm table{"guessBetInfo", "guessBet", Form::strict};
  int id = 0;
  int round = 0;  // matches predicted, or predicted right
  int coin = 0, coinReward = 0, coinTitle = 0;
  int diamond = 0, diamondReward = 0, diamondTitle = 0;
  Fields fields() const override {
    FIELDS(id, round, coin, coinReward, coinTitle, diamond, diamondReward, diamondTitle);
  }
};

namespace GuessBetStatic {
inline Ref<GuessBetInfo> getComboVOByRound(int round) { return rowBy<&GuessBetInfo::round>(round); }
}  // namespace GuessBetStatic

struct GuessBetRewardVO : Record {
  static constexpr TableForm table{"guessBetRewardInfo", "guessBetReward", Form::strict};
  int id = 0, type = 0, count = 0, rewardType = 0, rewardId = 0, rewardValue = 0;
  double time = 0;
  Fields fields() const override { FIELDS(id, type, count, rewardType, rewardId, rewardValue, time); }
};

// When a league match asks its spectators a question.
struct GuessQuestionTimeSettingVO : Record {
  static constexpr TableForm table{"guessQuestionTimeSettingInfo", "guessQuestionTimeSetting", Form::strict};
  int id = 0;
  std::string time;  // of the match clock, "12:00"
  int reward = 0;
  Fields fields() const override { FIELDS(id, time, reward); }
};

namespace LeagueStatic {
inline const std::vector<Ref<GuessQuestionTimeSettingVO>>& getGuessQuestionTimeSettingVOs() {
  return rows<GuessQuestionTimeSettingVO>();
}
}  // namespace LeagueStatic
