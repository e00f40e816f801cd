#pragma once
#include "model/wire/GuessFormationVO.h"
#include "model/wire/GuessMatchVO.h"
#include "model/wire/LastGuessMatchVO.h"
#include "model/wire/MatchVideoVO.h"
#include "runtime/BaseProxy.h"

// Stakes on one featured fixture. The server has no commands for them: the screen shows what it is handed here.
class MatchGuessProxy : public BaseProxy {
 public:
  static constexpr Notification<> INIT_DATA{"MatchGuessProxy_INIT_DATA"},
      SHOW_LAST_GUESS{"MATCHGUESSPROXY_SHOW_LAST_GUESS"};
  static constexpr Notification<GuessFormationVO> GUESSINFO_GET{"MATCHGUESSPROXY_GUESSINFO_GET"};
  static constexpr Notification<int> REFRESH_GUESS_MATCH{"REFRESH_GUESS_MATCH"};  // the amount staked
  MatchGuessProxy() : BaseProxy("MatchGuessProxy") {}

  GuessMatchVO guessMatch;  // once it is ready
  LastGuessMatchVO lastGuessMatch;

  void take(const GuessMatchVO& match);
  void take(const GuessFormationVO& lineups);
  void take(const LastGuessMatchVO& match);
  void takeStake(int amount);
  void playMatch(const MatchVideoVO& video);
};
