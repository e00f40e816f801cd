#pragma once
#include "runtime/BaseMediator.h"

// When the goals of the day or the plot tasks are shown: which of them says the opening.
class DailyTasksMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;

 protected:
  void opened() override;
};
