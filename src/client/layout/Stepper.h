#pragma once
#include "layout/Button.h"
#include "layout/HoldGestures.h"

// A whole number between two buttons, from 1 to a limit: a tap changes it by one, and holding goes on.
class Stepper {
 public:
  Stepper(Button& less, Button& more, std::function<void()> changed);

  int value() const { return value_; }
  void set(int value, int most);  // tells nobody; 0 when there is nothing to choose
  std::function<void()> full;     // a tap asks for more than that

 private:
  void step(int by);

  int value_ = 0, most_ = 0;
  const std::function<void()> changed_;
  Scope scope_;
  HoldGestures less_, more_;
};
