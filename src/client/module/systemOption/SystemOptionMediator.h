#pragma once
#include "runtime/BaseMediator.h"

class SystemOptionMediator : public BaseMediator {
 public:
  explicit SystemOptionMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
  std::vector<SocketInterest> listSocketInterests() override;
};
