#pragma once
#include "runtime/BaseMediator.h"

class PlayerDetailView;

// When a player's details open, what the manager does with him there, and the way back.
class PlayerDetailMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  void back(ModuleName toModule = {}) override;
  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onCaptain();
  void onUnlocked();
  void onDismissalReturn(const Value& items);
  void onReserveReturn(const Value& items);
  void onLeft();
  PlayerDetailView& details() const;
};
