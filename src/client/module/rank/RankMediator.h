#pragma once
#include "runtime/BaseMediator.h"

// When the leaderboards open, and what then happens around them.
class RankMediator : public BaseMediator {
 public:
  explicit RankMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
