#pragma once
#include <map>

#include "base/Timers.h"

// Touches switched off by several, each for reasons of its own. Switching them on, from anywhere, ends all reasons;
// whoever goes without having done so takes his own along, so that no road out of a screen leaves the user locked in.
class InputLock {
 public:
  explicit InputLock(std::function<void(bool touchable)> apply) : apply_(std::move(apply)) {}

  void off(Scope& owner);
  void on();
  void offFor(double ms);  // afterwards ends only itself
  bool locked() const { return !reasons_.empty(); }

 private:
  void end(int reason);

  std::function<void(bool)> apply_;
  std::map<int, std::unique_ptr<AtEnd>> reasons_;
  int last_ = 0;
  Scope scope_;
};
