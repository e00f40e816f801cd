/*
 * Numbers every switching-off as a reason of its own; touches return when the last reason ends, or
 * at once through `on`.
 */
#include "runtime/InputLock.h"

#include "base/EventLoop.h"

void InputLock::off(Scope& owner) {
  if (owner.ended()) return;
  int reason = ++last_;
  reasons_[reason] = std::make_unique<AtEnd>(owner, [this, reason] { end(reason); });
  apply_(false);
}

void InputLock::offFor(double ms) {
  off(scope_);
  // Copies `last_` now, because later locks raise it.
  timers().after(ms, scope_, [this, reason = last_] { end(reason); });
}

void InputLock::end(int reason) {
  if (reasons_.erase(reason) && reasons_.empty()) apply_(true);
}

void InputLock::on() {
  reasons_.clear();
  apply_(true);
}
