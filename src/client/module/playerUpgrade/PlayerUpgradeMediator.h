#pragma once
#include "runtime/BaseMediator.h"

// When the screen opens where players are made better, and what it follows meanwhile.
class PlayerUpgradeMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  void onRegister() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onPlayers();
};
