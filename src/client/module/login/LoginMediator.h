#pragma once
#include "runtime/BaseMediator.h"

// When the login is shown, nobody is logged in.
class LoginMediator : public BaseMediator {
 public:
  explicit LoginMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  void onRegister() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
