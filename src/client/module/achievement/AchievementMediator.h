/*
 * Declares the mediator that creates the achievement view and passes two notifications to it.
 */
#pragma once
#include "runtime/BaseMediator.h"

class AchievementMediator : public BaseMediator {
 public:
  explicit AchievementMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
