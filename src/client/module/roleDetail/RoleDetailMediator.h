#pragma once
#include "runtime/BaseMediator.h"

// Somebody else's details. They lead back to the leaderboards when these have opened them.
class RoleDetailMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
  void back(ModuleName toModule = {}) override;

 protected:
  void opened() override;

 private:
  void show();

  const bool isRank_ = openBody()["isRank"].toBool();  // a dialog's way back opens it again without a body
};
