#pragma once
#include "model/table/MatchTypeVO.h"
#include "model/wire/LeagueVO.h"
#include "model/wire/PveSweepVO.h"
#include "runtime/BaseProxy.h"

// The two roads of coach matches, their sweeps and their cups. It hears the server while the screen is closed, too.
class CoachMatchProxy : public BaseProxy {
 public:
  static constexpr Notification<> INIT_DATA{"CoachMatchProxy_INIT_DATA"};  // a road has come
  static constexpr Notification<> UPDATE_PVESWEEP_LIST_DATA{"UPDATE_PVESWEEP_LIST_DATA"};
  static constexpr Notification<> HIDE_PVE_REWARD{"HIDE_PVE_REWARD"};  // a sweep's reward has been claimed
  static constexpr Notification<> GETPVESWEEPCOUNT{"GETPVESWEEPCOUNT"};
  static constexpr Notification<Value> UPDATE_ACHIEVEMENT{"UPDATE_ACHIEVEMENT"};  // [type, [name, value]…]
  static constexpr Notification<int> UPDATE_CUPREWARD{"UPDATE_CUPREWARD"};        // a row of "achievementInfo"
  static constexpr Notification<> UPDATE_CUPSTATE{"UPDATE_CUPSTATE"};
  static constexpr int fullStars = 3;
  enum Claim { once = 1, doubled = 2 };

  CoachMatchProxy() : BaseProxy("CoachMatchProxy") {}

  std::vector<Ref<LeagueVO>> leagueVOs;  // of the road on show; each opponent in them has a row in "pveTeamInfo"
  Ref<LeagueVO> listItem;                // the league on show
  bool isBoss = false;
  bool isMatchEnd = false;  // this opening comes back from a match
  int unlockType = 0;       // the last league with an open opponent

  // Who was selected when the screen last closed on this road.
  struct LastOpponent {
    int id = 0;
    bool wasUnbeaten = false;
  };
  LastOpponent& lastOpponent() { return last_[isBoss]; }

  int times = 0;  // sweeps that he has
  int leftBuyTimes = 0, totalBuyTimes = 0;
  int currentTimes = 1;  // how many he has chosen

  int matchType() const { return isBoss ? MatchTypeVO::bossMatches : MatchTypeVO::coachMatches; }
  void switchRoad();
  void challenge(int pveTeamId);

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onRoad(std::vector<Ref<LeagueVO>> leagues);
  void onChallenged(const Value& answer);
  void onSwept(std::vector<Ref<PveSweepVO>> results);
  void onClaimed(const Value& answer);
  void onSweepsBought(int sweeps);
  void onSweepCounts(const Value& counts);
  void onCupReward(int achievementId);
  void onCupState(const Value& answer);
  void onAchievement(const Value& answer);

  LastOpponent last_[2];
  bool asked_ = false;  // the road that was asked for last; the server may refuse it
};
