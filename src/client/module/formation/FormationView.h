#pragma once
#include "lineup/LineupEditor.h"
#include "module/formation/FormationProxy.h"
#include "runtime/BaseView.h"

// The line-up for a match. Before the kick-off it counts down and says "ready" at 5 s by itself; during the match it
// makes substitutions, and hands them to the tactics board.
class FormationView : public BaseView {
 public:
  explicit FormationView(BaseMediator& mediator);
  void showByAnimation() override;
  void hideByAnimation() override;

 private:
  bool inMatch() const { return lineup_.occasion == EditedLineup::inMatch; }
  void fill();
  void startRoom();
  void showState();
  void onClock(double serverTime);
  void onTriggered(const std::string& name);
  void ready();
  void setEditable(bool editable);
  void returnToBoard();

  FormationProxy& lineup_;
  LineupEditor editor_;
  const Ref<Container> title_;
  const Ref<Button> tacticalBtn_, readyBtn_, refreshBtn_;
  int second_ = 0;  // to the kick-off, at the last tick
  bool shown_ = false;
};
