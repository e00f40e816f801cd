#pragma once
#include "runtime/BaseMediator.h"

// When the mail opens, and that the screen follows what the server says.
class MailMediator : public BaseMediator {
 public:
  explicit MailMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
