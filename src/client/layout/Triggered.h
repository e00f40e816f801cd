#pragma once
#include "base/EventLoop.h"
#include "display/Node.h"

class Button;

// Makes an object tappable for as long as it lives. It then sends, and all of them bubble:
//   "mouseDown"     a finger is put on it
//   "mouseMove"     that finger has left it
//   "mouseUp"       it is lifted
//   "triggered"     that was a tap
//   "HOLD_PRESSED"  again and again while it stays down, when `holdPressTime` is set
//
//   Triggered::on(*icon);
//   panel->on(Event::triggered, scope(), [this](Event& tap) { if (tap.target->name == "icon") … });
class Triggered {
 public:
  static constexpr const char *mouseDown = "mouseDown", *mouseMove = "mouseMove", *mouseUp = "mouseUp",
                              *holdPressed = "HOLD_PRESSED";
  static Triggered& on(Node& target);  // a second call answers the same one
  Triggered(const Triggered&) = delete;

  double maxTime = 800;      // ms; a tap is shorter
  double maxDistance = 150;  // across and down together, in pixels of the stage; a tap ends no further from its start
  double holdPressFirstTime = 200, holdPressTime = 0;  // ms; 0 sends no "HOLD_PRESSED"
  void clearPressId();                                 // ends the hold under way

 private:
  explicit Triggered(Node& target);
  bool usable() const;  // on a stage, and no disabled button
  void onTouch(const Touch& touch);
  void begin(const Touch& touch);
  void end(const Touch& touch);
  void hold();

  Node& target_;
  Button* const button_;  // the target, when it is one
  int finger_ = -1;
  bool inside_ = false;
  Point start_;
  double startTime_ = 0;
  TimerId hold_ = 0;
  Scope scope_;
  AtEnd forget_;
};
