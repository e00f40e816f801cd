#pragma once
#include "match/views/pitch/Celebration.h"
#include "match/views/pitch/WalkOut.h"
#include "runtime/BaseView.h"
#include "stage3d/Showroom.h"

namespace match::tools {

// The stadium and its players without a match.
class Test3DView : public Base3DView {
 public:
  Test3DView(ModuleName, const OpenBody&);
  void arrange();  // ends a scripted scene: everybody stands where he began
  void walkOut();
  void celebrate();

  Pitch pitch{*this};

 private:
  void open2dWin() override;

  std::optional<WalkOut> walkOut_;
  std::optional<Celebration> celebration_;
  TimerId celebrationEnd_ = 0;
};

// Steps one player through the action table, and tries directions, cameras and the scripted scenes.
class MatchTestView : public BaseView {
 public:
  explicit MatchTestView(BaseMediator& mediator);

 private:
  void stepAction(int by);
  void nextAction();
  void playAction(const ActionConfig& action);
  void showBone();
  void turn();
  void showAction(const std::string& detail) const;

  const Ref<Test3DView> window_;
  Figure& player_;
  const Ref<TextField> info_;
  const ActionConfig* action_ = nullptr;
  bool showsTouch_ = false;
  int direction_ = towardCamera;
};

}  // namespace match::tools
