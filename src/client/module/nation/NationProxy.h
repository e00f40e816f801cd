#pragma once
#include "runtime/BaseProxy.h"

// The national teams that the manager has unlocked, and what follows when he takes one: its trainers, achievements,
// combinations and line-up come anew, whoever has asked for the team.
class NationProxy : public BaseProxy {
 public:
  NationProxy() : BaseProxy("NationProxy") {}
  void useTeam(int teamId);
  double scrollPosition = 0;  // of the list, for the next time

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onUnlocked(const Value& teamIds);
  void onTaken(int teamId);
  void onTeamData(const Value& data);
};
