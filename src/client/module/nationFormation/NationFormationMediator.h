#pragma once
#include "runtime/BaseMediator.h"

// When the line-up opens, and that it is saved when the manager leaves.
class NationFormationMediator : public BaseMediator {
 public:
  explicit NationFormationMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  void back(const std::string& toModule = "") override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
