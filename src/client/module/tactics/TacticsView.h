#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "module/tactics/TacticsProxy.h"
#include "runtime/BaseView.h"

// Attack routine, stance and defensive line for a line-up's formation, and dots that show where its players stand.
class TacticsView : public BaseView {
 public:
  explicit TacticsView(BaseMediator& mediator);

 private:
  EditedLineup& lineup() const { return *proxy_.lineup; }
  void updateLayout() override;
  void showByAnimation() override;
  void hideByAnimation() override;
  void updateDatas();
  void addDots(const std::string& shape);
  void onRoutine();
  void onStance();
  void updateBoard();
  void onTriggered(const std::string& name);
  void setHighLine(bool high);

  TacticsProxy& proxy_;
  const Ref<LayoutPack> pack_;
  const Ref<Container> left_, right_, board_;
  const double leftX_, rightX_;
  const Ref<WidgetList> routines_, stances_;
  const Ref<Node> highLineMark_;
  Ref<Container> question_;  // whether to play the high line
  bool filling_ = false;     // the routine is selected by the screen, and leaves the stance alone
};
