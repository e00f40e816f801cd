/*
 * Opens the role creation screen and passes the server's names to its view.
 */
#pragma once
#include "runtime/BaseMediator.h"

class RoleCreationMediator : public BaseMediator {
 public:
  explicit RoleCreationMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
