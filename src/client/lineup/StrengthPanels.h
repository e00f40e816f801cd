#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/EditedLineup.h"

// What a line-up is worth: its total, and below it either its five figures or the combinations that it completes. Which
// of the two is remembered for all editors.
class StrengthPanels {
 public:
  StrengthPanels(Ref<Container> column, Ref<LayoutPack> pack);

  std::function<void()> switched;
  std::function<void(const std::vector<int>& playerIds)> highlight;  // a finger rests on their combination; or nobody's

  int update(const EditedLineup& lineup, const std::vector<Ref<PlayerVO>>& substitutes);  // answers the total
  void setCovered(bool covered);  // something else is shown in their place

 private:
  void choose(bool combos);
  void show(double seconds);
  void cut();

  const Ref<Container> column_, power_, combo_;
  const Ref<Button> powerButton_, comboButton_;
  const double comboButtonY_;  // below the figures
  const Ref<WidgetList> combos_;
  bool covered_ = false;
};
