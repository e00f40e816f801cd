/*
 * Moves numbers to their ends over time. `tween` puts a new Tween into the engine's list, the
 * chained calls give it parts, timing and callbacks, and `advance` steps it by the clock until
 * `step` returns false. Stopping a tween or taking its last number only empties `alive_`; the
 * entry itself leaves the list in a later `advance`.
 */
#include "display/Tweens.h"

#include "base/Errors.h"
#include "display/Engine.h"

namespace ease {
constexpr double overshoot = 1.70158;
double linear(double t) { return t; }
double quadOut(double t) { return t * (2 - t); }
double backOut(double t) { return 1 + (t - 1) * (t - 1) * ((overshoot + 1) * (t - 1) + overshoot); }
// Negative below t 0.5, so the number first backs off a little: at 0.25 this gives about -0.03.
double backIn(double t) { return t * t * (2 * t - 1); }

static double bounceOut(double t) {
  if (t < 1 / 2.75) return 7.5625 * t * t;
  if (t < 2 / 2.75) return t -= 1.5 / 2.75, 7.5625 * t * t + 0.75;
  if (t < 2.5 / 2.75) return t -= 2.25 / 2.75, 7.5625 * t * t + 0.9375;
  return t -= 2.625 / 2.75, 7.5625 * t * t + 0.984375;
}
double bounceInOut(double t) { return t < 0.5 ? (1 - bounceOut(1 - 2 * t)) / 2 : (1 + bounceOut(2 * t - 1)) / 2; }
}  // namespace ease

Tween& Tween::takeOver(Part part) {
  for (auto& other : Engine::current().tweens.tweens_) {
    bool taken = std::erase_if(other->parts_, [&](const Part& old) { return old.number == part.number; }) > 0;
    // This tween is spared even when it has just lost its only part, because it gets the new one
    // below.
    if (taken && other->parts_.empty() && other.get() != this) other->alive_ = {};
  }
  parts_.push_back(std::move(part));
  return *this;
}

Tween& Tween::value(double start, double end, std::function<void(double)> set) {
  parts_.push_back({{}, std::move(set), start, end});
  return *this;
}

Tween& Tween::delay(double seconds) { return delay_ = seconds, *this; }
Tween& Tween::ease(double (*curve)(double)) { return curve_ = curve, *this; }
Tween& Tween::onStart(std::function<void()> call) { return start_ = std::move(call), *this; }
Tween& Tween::onStep(std::function<void()> call) { return step_ = std::move(call), *this; }
Tween& Tween::onEnd(std::function<void()> call) { return end_ = std::move(call), *this; }

// Any callback may end the scope or stop the tween; nothing is touched after that.
bool Tween::step(double now) {
  if (!alive()) return false;
  double passed = (now - madeAt_) / 1000 - delay_;
  if (passed < 0) return true;
  if (!started_) {
    started_ = true;
    for (Part& part : parts_) {
      // The start is read at the first step after the delay, so the tween sets out from where the
      // number is by then.
      if (auto number = std::get_if<double*>(&part.number)) part.start = **number;
      if (auto number = std::get_if<float*>(&part.number)) part.start = **number;
    }
    if (start_) start_();
  }
  // With a length of 0 this is true at once, which also keeps the division below from seeing 0.
  bool over = passed >= length_;
  double share = over ? 1 : curve_(passed / length_);
  // A copy, because `set` may add or take away parts while the loop runs.
  for (const Part& part : std::vector(parts_)) {
    if (!alive()) return false;
    double value = over ? part.end : part.start + (part.end - part.start) * share;
    if (auto number = std::get_if<double*>(&part.number)) **number = value;
    if (auto number = std::get_if<float*>(&part.number)) **number = static_cast<float>(value);
    if (part.set) part.set(value);
  }
  if (alive() && step_) step_();
  if (over && alive_ && end_) end_();
  return !over;
}

Tween& Tweens::add(Scope& scope, Ref<const void> owner, Node* node, double seconds) {
  auto made = make<Tween>();
  made->owner_ = std::move(owner);
  made->node_ = node;
  made->length_ = seconds;
  made->alive_ = Callback<>(scope, [] {});
  tweens_.push_back(made);
  return *made;
}

void Tweens::stop(const Ref<const void>& owner) {
  // Without this, null would match the tweens that have no owner and stop them all.
  if (!owner) return;
  // Compares ownership and not addresses, so pointers of different types to one object still
  // match.
  for (auto& tween : tweens_)
    if (!tween->owner_.owner_before(owner) && !owner.owner_before(tween->owner_)) tween->alive_ = {};
}

void Tweens::advance() {
  double time = now();
  // Callbacks may add tweens; the copy keeps the loop valid and holds each tween during its step.
  // New ones wait for the next call.
  for (const Ref<Tween>& tween : std::vector(tweens_)) {
    bool goesOn = false;
    guarded("tween", [&] { goesOn = tween->step(time); });
    if (!goesOn) std::erase(tweens_, tween);
  }
}

Tween& tween(Scope& scope, Node& node, double seconds) {
  return Engine::current().tweens.add(scope, node.shared_from_this(), &node, seconds);
}
Tween& tween(Scope& scope, Ref<const void> owner, double seconds) {
  return Engine::current().tweens.add(scope, std::move(owner), nullptr, seconds);
}
Tween& tween(Scope& scope, double seconds) { return tween(scope, nullptr, seconds); }
