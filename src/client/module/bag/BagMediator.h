#pragma once
#include "runtime/BaseMediator.h"

// When the bag opens, and that it follows what the manager gets and spends meanwhile.
class BagMediator : public BaseMediator {
 public:
  explicit BagMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
};
