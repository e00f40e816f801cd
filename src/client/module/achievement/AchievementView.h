#pragma once
#include "components/Components.h"
#include "module/achievement/AchievementProxy.h"
#include "runtime/BaseView.h"

// Three tabs over one list: the goals of the day, the achievements, the glorious records.
class AchievementView : public BaseView {
 public:
  explicit AchievementView(BaseMediator& mediator);
  void fill();

 private:
  void updateContainer(const std::string& tab) override;
  void onTriggered(const Node& button);
  void refresh();
  AchievementProxy& proxy() const;

  const Ref<WidgetList> list_;
  bool guidesToMatch_ = false;  // the tutorial has pointed at its task
  int kind_ = 0;                // that the list shows
};
