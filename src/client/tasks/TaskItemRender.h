#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/table/AchievementVO.h"
#include "model/wire/DailyQuestDTO.h"
#include "widget/ListWidget.h"

// A task in a list: what is to be done, how far that is, what it brings, and the button "getRewardBtn", which has the
// task as its data: the screen claims the reward or leads to where the task can be done.
class TaskItemRender : public ListRow {
 public:
  explicit TaskItemRender(Ref<LayoutPack> pack, bool showsType = true);
  // Of that task's row, if the list has built it; 0: of the first row.
  static Ref<Node> buttonOf(ListWidget& list, int taskId = 0);
  void setData(const Value& item) override;

 private:
  void showButton(const Ref<DailyQuestDTO>& task);
  void showRewards(const std::vector<Items::Item>& rewards);
  void showIcon(const Items::Item& reward);

  const Ref<LayoutPack> pack_;
  const Ref<Container> row_;
  int shownState_ = -1;  // on the button
};
