#pragma once
#include "runtime/BaseMediator.h"

// When the squad opens, and that it follows what becomes of the players meanwhile.
class PlayerMediator : public BaseMediator {
 public:
  explicit PlayerMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
