#pragma once
#include "runtime/BaseMediator.h"

// The drawer of the world chat opens at the login and stays beside the screens until the logout. Those on top say
// whether it is seen.
class ChatMediator : public BaseMediator {
 public:
  explicit ChatMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 protected:
  void opened() override;
};
