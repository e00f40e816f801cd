#pragma once
#include "components/Components.h"
#include "runtime/BaseView.h"

// Over the town of the scene: above a strip of entries, of which some come and go, below a menu of seven buttons.
class MainScreenView : public BaseView {
 public:
  explicit MainScreenView(BaseMediator& mediator);
  void update();

  void showByAnimation() override;
  void hideByAnimation() override;

 private:
  void updateLayout() override;
  void updatePadlocks();
  void onTriggered(const std::string& name);
  void addGuideHooks();
  Ref<Node> showBuilding(const std::string& name, double mapX);  // null until the map has slid there

  const Ref<Container> top_, bottom_, gifts_;
  const Point giftsAt_, bottomAt_;
  Ref<WidgetList> icons_;
  std::unique_ptr<Scope> sliding_;  // no touch is taken meanwhile
  bool slid_ = false;
};
