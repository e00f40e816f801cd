/*
 * Declares the mediator that creates the activity view and passes four notifications to it.
 */
#pragma once
#include "runtime/BaseMediator.h"

class ActivityTempletMediator : public BaseMediator {
 public:
  explicit ActivityTempletMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
