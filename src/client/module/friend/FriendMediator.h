#pragma once
#include "runtime/BaseMediator.h"

// When the friends' screen opens, and that it follows what the server says.
class FriendMediator : public BaseMediator {
 public:
  explicit FriendMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
