#pragma once
#include "model/wire/PreliminaryVO.h"
#include "runtime/BaseProxy.h"

// The world cup's qualifying: its ranking, and the way into one of its matches.
class WorldCupPreliminaryProxy : public BaseProxy {
 public:
  static constexpr Notification<> RANKING{"3602"};
  WorldCupPreliminaryProxy() : BaseProxy("WorldCupPreliminaryProxy") {}

  Ref<PreliminaryVO> preliminaryVO = make<PreliminaryVO>();
  std::vector<Ref<PreliminaryTeamVO>> rankTeams;  // from the last answer that had them

  void preliminaryChallenge();

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onRanking(const Value& answer);
  void onChallenged();
};
