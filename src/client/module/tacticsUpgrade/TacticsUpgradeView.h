#pragma once
#include "module/tacticsUpgrade/TacticsUpgradeProxy.h"
#include "runtime/BaseView.h"

// A tactics book, what its next level brings, and five slots for the books that are used up for it.
class TacticsUpgradeView : public BaseView {
 public:
  explicit TacticsUpgradeView(BaseMediator& mediator);

 private:
  void updateDatas();
  void runBar(int level);  // fills it once for each level from that one to the book's
  void setBar(double share);
  bool isTop(int level) const;
  void renderBtnJia();
  void showChooseUI();
  void onTriggered(const std::string& name);
  void upgrade();

  TacticsUpgradeProxy& proxy_;
  Ref<Node> choice_;
  int oldLevel_ = 0;  // before the upgrade that is asked for; 0: none is
};
