#pragma once
#include "components/Components.h"
#include "module/dailyTasks/DailyTasksProxy.h"
#include "runtime/BaseView.h"

// Tasks in a list. Above those of the day: how busy it was, and the chests that this has earned.
class DailyTasksView : public BaseView {
 public:
  explicit DailyTasksView(BaseMediator& mediator);
  void fill();

 private:
  void showDay();
  void showChest(int number);
  void onTriggered(const Node& button);
  void completeAll();
  void addGuideHooks();
  DailyTasksProxy& proxy() const;

  const Ref<Container> day_;
  const Ref<WidgetList> lists_[2];  // by the tab
  std::vector<double> chestsAt_;
};
