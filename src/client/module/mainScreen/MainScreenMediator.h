#pragma once
#include "runtime/BaseMediator.h"

// The hub, to which all screens return.
class MainScreenMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 protected:
  void opened() override;

 private:
  void onState();
};
