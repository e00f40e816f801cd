#pragma once
#include "layout/Button.h"
#include "model/wire/CoachMatchVO.h"

// Stands on the selected opponent's city and carries the buttons that challenge and sweep it.
class Marker {
 public:
  Marker(Ref<Container> ui, Rect map);  // the map's place in the marker's parent

  std::function<void()> onChallenge, onSweep;

  const Ref<Container>& ui() const { return ui_; }
  void moveTo(const CoachMatchVO& opponent);
  void hide();
  void show(double afterMs = 0);
  void showHand(bool shown);  // the tutorial's, on the challenge button
  void setArmed(bool armed);  // only the challenge takes a tap, and the tutorial goes on with it

 private:
  void placeButtons();

  const Ref<Container> ui_;
  const Ref<Button> challenge_, sweep_;
  const Rect map_;
  const double buttonY_;
  Ref<Node> hand_;
  bool armed_ = false;
  TimerId showing_ = 0;
  Scope scope_;
};
