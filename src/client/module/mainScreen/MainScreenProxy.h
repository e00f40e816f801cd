#pragma once
#include "runtime/BaseProxy.h"

// Keeps `MainState` up to date and claims the daily bound diamonds.
class MainScreenProxy : public BaseProxy {
 public:
  MainScreenProxy() : BaseProxy("MainScreenProxy") {}
  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onState(const Value& flags);
  void onClaimed(const Value& granted);
};
