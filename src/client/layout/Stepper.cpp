/*
 * Keeps a number in its range while taps and holds on two buttons move it through step(), which
 * reports only a real change.
 */
#include "layout/Stepper.h"

#include <algorithm>

Stepper::Stepper(Button& less, Button& more, std::function<void()> changed)
    : changed_(std::move(changed)), less_(less, [this] { step(-1); }), more_(more, [this] { step(1); }) {
  less.on(Event::triggered, scope_, [this](Event&) { step(-1); });
  more.on(Event::triggered, scope_, [this](Event&) { step(1); });
}

void Stepper::set(int value, int most) {
  // A most of 5 gives 1 to 5; a most of 0 or less makes both bounds 0.
  most_ = std::max(0, most);
  value_ = std::clamp(value, std::min(1, most_), most_);
}

void Stepper::step(int by) {
  if (by > 0 && value_ == most_ && full) return full();
  int before = value_;
  set(value_ + by, most_);
  if (value_ != before) changed_();
}
