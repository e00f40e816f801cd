#pragma once
#include "model/wire/GuessBetVO.h"
#include "model/wire/GuessFormationVO.h"
#include "model/wire/MatchVideoVO.h"
#include "module/league/Bet.h"
#include "runtime/BaseProxy.h"

// The weekly league of nations: its fixtures, the manager's bets on them, and the nation that he supports.
class LeagueProxy : public BaseProxy {
 public:
  struct BetDetail {
    int betId;
    league::Fixtures picks;
  };
  static constexpr Notification<> UPDATE{"LeagueProxy_UPDATE"}, BET{"LeagueProxy_BET"};
  static constexpr Notification<int> UPDATE_ONE{"LeagueProxy_UPDATE_ONE"};  // its place among the fixtures
  static constexpr Notification<int> GET_REWARD{"LeagueProxy_GET_REWARD"};  // the bet's id
  static constexpr Notification<BetDetail> BET_DETAIL{"LeagueProxy_BET_DETAIL"};
  static constexpr Notification<std::vector<Ref<GuessBetVO>>> UPDATE_REWARD{"LeagueProxy_UPDATE_REWARD"};
  // [line-ups, the home side's recent results, the away side's]
  static constexpr Notification<Value> UPDATE_FORMATION{"LeagueProxy_UPDATE_FORMATION"};
  // [supported nation, its reward, table]
  static constexpr Notification<Value> UPDATE_RANK{"LeagueProxy_UPDATE_RANK"};
  // [the support's reward waits, a prize waits]
  static constexpr Notification<Value> UNFETCH_REWARD{"LeagueProxy_UNFETCH_REWARD"};
  static constexpr int supportReward = -1;  // in place of a bet's id

  LeagueProxy() : BaseProxy("LeagueProxy") {}

  league::Fixtures leagueRenderVos;
  int betType = 0;      // the currency of the bet on these fixtures; 0: there is none yet
  league::Stake stake;  // as chosen in the bet bar

  Value picks() const;                  // [fixture, pick] of each one that has a pick
  void followClock(double serverTime);  // fixtures kick off and end
  void placeBet(const Value& picks);
  void claim(int betId);
  void askForPicks(int betId);

  void connection(const OpenBody& body) override;
  void mediatorClose() override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onSchedule(const Value& answer);
  void onFixture(const Ref<LeagueRenderVO>& fixture);
  void onSupported(const Value& done);
  void onBetPlaced(const Value& done);
  void onVideo(const Ref<MatchVideoVO>& video);
  void onBets(std::vector<Ref<GuessBetVO>> bets);
  void onClaimed(const Value& done);
  void onPicks(league::Fixtures picks);
  template <const Notification<Value>& notification>
  void announce(const Value& answer);

  int keepTime_ = 0;  // ms for which a fixture is in play
  int askedBet_ = 0;  // of the claim or the question that is under way
};
