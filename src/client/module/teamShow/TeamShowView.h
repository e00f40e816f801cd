#pragma once
#include "components/Components.h"
#include "model/TeamVO.h"
#include "runtime/BaseView.h"

// A national team on two tabs: what is said of it, and its players by their line.
class TeamShowView : public BaseView {
 public:
  explicit TeamShowView(BaseMediator& mediator);

 private:
  void updateContainer(const std::string& tab) override;
  void showLine(int line);  // 0: all
  void onTriggered(const Node& target);

  const Ref<TeamVO> team_;
  const Ref<WidgetList> grid_;
  std::vector<Ref<Button>> lines_;  // by their number
};
