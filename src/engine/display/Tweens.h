#pragma once
#include <variant>

#include "base/EventLoop.h"
#include "display/Node.h"

// Ways to get from 0 to 1.
namespace ease {
double linear(double t);
double quadOut(double t);
double backOut(double t);  // a little past the end and back
double backIn(double t);
double bounceInOut(double t);
}  // namespace ease

// Numbers that change over time. Made by `tween`; ends on exactly what was asked for.
class Tween {
 public:
  // A newer tween on the same member takes over; one that has lost all its members so doesn't call back any more.
  Tween& to(double Node::*member, double end) { return to((*node_).*member, end); }
  Tween& to(double& number, double end) { return takeOver({.number = &number, .end = end}); }  // within its owner
  Tween& to(float& number, double end) { return takeOver({.number = &number, .end = end}); }
  Tween& move(double x, double y) { return to(&Node::x, x).to(&Node::y, y); }
  Tween& scale(double end) { return to(&Node::scaleX, end).to(&Node::scaleY, end); }
  Tween& value(double start, double end, std::function<void(double)> set);
  Tween& delay(double seconds);
  Tween& ease(double (*curve)(double));
  Tween& onStart(std::function<void()> call);
  Tween& onStep(std::function<void()> call);
  Tween& onEnd(std::function<void()> call);

 private:
  friend class Tweens;
  struct Part {
    std::variant<std::monostate, double*, float*> number;  // none: `set` takes the values
    std::function<void(double)> set;
    double start = 0, end = 0;
  };
  Tween& takeOver(Part part);
  bool alive() const { return alive_ && !(node_ && node_->disposed()); }
  bool step(double now);  // false when it is over

  Ref<const void> owner_;  // of the numbers
  Node* node_ = nullptr;   // the owner, if it is one
  Callback<> alive_;
  std::vector<Part> parts_;
  double madeAt_ = now(), length_ = 0, delay_ = 0;
  double (*curve_)(double) = ease::quadOut;
  std::function<void()> start_, step_, end_;
  bool started_ = false;
};

class Tweens {
 public:
  Tween& add(Scope& scope, Ref<const void> owner, Node* node, double seconds);
  void stop(const Ref<const void>& owner);  // where they are
  void stop(const Node& node) { stop(node.weak_from_this().lock()); }
  void advance();  // to where they belong by now

 private:
  friend class Tween;
  std::vector<Ref<Tween>> tweens_;
};

// 0 seconds means: at the next frame.
Tween& tween(Scope& scope, Node& node, double seconds);
Tween& tween(Scope& scope, double seconds);  // for plain numbers, or as a call that comes later

// For the numbers within any shared object, which it keeps alive meanwhile.
//   tween(scope, camera, 4).to(camera->position.x, -80);      Engine::current().tweens.stop(camera);
Tween& tween(Scope& scope, Ref<const void> owner, double seconds);
