#pragma once
#include "runtime/BaseMediator.h"

// The trainers' screen. Who works is told to the server on the way back.
class CoachMediator : public BaseMediator {
 public:
  explicit CoachMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
  void back(const std::string& toModule = "") override;
};
