#pragma once
#include "components/Components.h"
#include "model/wire/RankVO.h"
#include "module/rank/RankProxy.h"
#include "runtime/BaseView.h"

// The boards as tabs, the rows of the chosen one, the manager's own rank, and a small menu on each row.
class RankView : public BaseView {
 public:
  explicit RankView(BaseMediator& mediator);
  void fill();

 private:
  void buildTabs();
  void onTriggered(Event& event);
  void onRow(const Node& row);
  void onStageTouch(Event& event);
  void showTitles();
  RankProxy& proxy() const;

  Ref<Container> container_, menu_;
  Ref<WidgetList> list_;
  int64_t roleId_ = 0;  // whose row the menu belongs to
};
