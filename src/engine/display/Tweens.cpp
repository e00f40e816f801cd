#include "display/Tweens.h"

#include "base/Errors.h"
#include "display/Engine.h"

namespace ease {
constexpr double overshoot = 1.70158;
double linear(double t) { return t; }
double quadOut(double t) { return t * (2 - t); }
double backOut(double t) { return 1 + (t - 1) * (t - 1) * ((overshoot + 1) * (t - 1) + overshoot); }
double backIn(double t) { return t * t * (2 * t - 1); }

static double bounceOut(double t) {
  if (t < 1 / 2.75) return 7.5625 * t * t;
  if (t < 2 / 2.75) return t -= 1.5 / 2.75, 7.5625 * t * t + 0.75;
  if (t < 2.5 / 2.75) return t -= 2.25 / 2.75, 7.5625 * t * t + 0.9375;
  return t -= 2.625 / 2.75, 7.5625 * t * t + 0.984375;
}
double bounceInOut(double t) { return t < 0.5 ? (1 - bounceOut(1 - 2 * t)) / 2 : (1 + bounceOut(2 * t - 1)) / 2; }
}  // namespace ease

Tween& Tween::to(double Node::*member, double end) {
  double* place = &((*node_).*member);
  for (auto& other : Engine::current().tweens.tweens_) {
    bool taken = std::erase_if(other->parts_, [place](const Part& part) { return part.member == place; }) > 0;
    if (taken && other->parts_.empty() && other.get() != this) other->alive_ = {};
  }
  parts_.push_back({place, nullptr, *place, end});
  return *this;
}

Tween& Tween::value(double start, double end, std::function<void(double)> set) {
  parts_.push_back({nullptr, std::move(set), start, end});
  return *this;
}

Tween& Tween::delay(double seconds) { return delay_ = seconds, *this; }
Tween& Tween::ease(double (*curve)(double)) { return curve_ = curve, *this; }
Tween& Tween::onStart(std::function<void()> call) { return start_ = std::move(call), *this; }
Tween& Tween::onStep(std::function<void()> call) { return step_ = std::move(call), *this; }
Tween& Tween::onEnd(std::function<void()> call) { return end_ = std::move(call), *this; }

bool Tween::step(double now) {
  if (!alive_ || (node_ && node_->disposed())) return false;
  double passed = (now - madeAt_) / 1000 - delay_;
  if (passed < 0) return true;
  if (!started_) {
    started_ = true;
    for (Part& part : parts_)
      if (part.member) part.start = *part.member;
    if (start_) start_();
  }
  bool over = passed >= length_;
  double share = over ? 1 : curve_(passed / length_);
  auto parts = parts_;
  for (const Part& part : parts) {
    double value = over ? part.end : part.start + (part.end - part.start) * share;
    if (part.member)
      *part.member = value;
    else
      part.set(value);
  }
  if (step_) step_();
  if (over && alive_ && end_) end_();
  return !over;
}

Tween& Tweens::add(Scope& scope, Ref<Node> node, double seconds) {
  auto made = make<Tween>();
  made->node_ = std::move(node);
  made->length_ = seconds;
  made->alive_ = Callback<>(scope, [] {});
  tweens_.push_back(made);
  return *made;
}

void Tweens::stop(const Node& node) {
  std::erase_if(tweens_, [&](const Ref<Tween>& tween) { return tween->node_.get() == &node; });
}

void Tweens::advance() {
  auto running = tweens_;
  double time = now();
  for (const Ref<Tween>& tween : running) {
    auto place = [&] { return std::find(tweens_.begin(), tweens_.end(), tween); };
    if (place() == tweens_.end()) continue;  // stopped by one before it
    bool goesOn = false;
    guarded("tween", [&] { goesOn = tween->step(time); });
    if (!goesOn && place() != tweens_.end()) tweens_.erase(place());
  }
}

Tween& tween(Scope& scope, Node& node, double seconds) {
  return Engine::current().tweens.add(scope, node.shared_from_this(), seconds);
}
Tween& tween(Scope& scope, double seconds) { return Engine::current().tweens.add(scope, nullptr, seconds); }
