/*
 * Ties the VIP detail view to the news that its data has arrived.
 */
#pragma once
#include "runtime/BaseMediator.h"

class VipDetailMediator : public BaseMediator {
 public:
  explicit VipDetailMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
