#pragma once
#include "runtime/BaseMediator.h"

// When the goals of the day or the plot tasks are shown: which of them says the opening.
class DailyTasksMediator : public BaseMediator {
 public:
  explicit DailyTasksMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 protected:
  void opened() override;
};
