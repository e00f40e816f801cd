#pragma once
#include "runtime/BaseMediator.h"

// The messages of one friend lie over the friends' screen and lead back to it.
class MessageMediator : public BaseMediator {
 public:
  explicit MessageMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
  void back(const std::string& toModule = "") override;
};
