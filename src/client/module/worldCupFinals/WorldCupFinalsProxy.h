#pragma once
#include "module/worldCupFinals/FinalsBracket.h"
#include "runtime/BaseProxy.h"

// Asks at each opening for the finalists, the rounds and their timer: one request after the other.
class WorldCupFinalsProxy : public BaseProxy {
 public:
  static constexpr Notification<> INIT_DATA{"WorldCupFinalsProxy_INIT_DATA"};
  WorldCupFinalsProxy() : BaseProxy("WorldCupFinalsProxy") {}

  FinalsBracket bracket;

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onFinalists(std::vector<Ref<WorldCupRoleVO>> finalists);
  void onRounds(std::vector<std::vector<Ref<WorldCupGroupVO>>> rounds);
  void onTimer();
};
