#pragma once
#include "base/EventLoop.h"
#include "display/Node.h"

// Calls while a finger rests on an object: first after half a second, then ten times a second, wherever it goes. It
// ends with its owner. What calls only at the end is a long press. A finger that the system takes away calls
// `cancelled` in place of `ended`.
//
//   hold_ = std::make_unique<HoldGestures>(*addButton, [this] { raise(); });
class HoldGestures {
 public:
  HoldGestures(Node& target, std::function<void()> held, std::function<void()> ended = {},
               std::function<void()> cancelled = {});
  bool holding() const { return calling_; }  // what ends now is no tap

 private:
  void onTouch(const Touch& touch);
  void tick();
  void stop();

  const std::weak_ptr<Node> target_;
  const std::function<void()> held_, ended_, cancelled_;
  int finger_ = -1;
  bool calling_ = false;
  TimerId timer_ = 0;
  Scope scope_;
};
