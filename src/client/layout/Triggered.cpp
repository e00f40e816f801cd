/*
 * Turns raw touches on a node into press, leave, hold, release and tap events. on() keeps one
 * recogniser for a node in a map, and the node's touch listener feeds it; begin(), hold() and
 * end() then follow one finger at a time. The map entry goes when the node's scope ends, so a
 * later node at the same address doesn't find it.
 */
#include "layout/Triggered.h"

#include <unordered_map>

#include "base/EventLoop.h"
#include "base/Slots.h"
#include "layout/Button.h"
#include "utils/Log.h"

namespace {
std::unordered_map<const Node*, Ref<Triggered>> recognisers;
}

Triggered& Triggered::on(Node& target) {
  if (auto known = recognisers.find(&target); known != recognisers.end()) return *known->second;
  Ref<Triggered> made(new Triggered(target));
  recognisers.emplace(&target, made);
  target.on(Event::touch, target.scope(), [made](Event& event) {
    if (const Touch* touch = event.touchOn(made->target_)) made->onTouch(*touch);
  });
  return *made;
}

Triggered::Triggered(Node& target)
    : target_(target),
      button_(dynamic_cast<Button*>(&target)),
      forget_(target.scope(), [&target] { recognisers.erase(&target); }) {}

bool Triggered::usable() const { return !target_.disposed() && target_.stage() && (!button_ || button_->enabled()); }

void Triggered::onTouch(const Touch& touch) {
  // inside_ keeps a second finger from starting a press until the first has left or been lifted.
  // Once it has left, a new finger takes over and the old one's end is ignored.
  if (touch.phase == TouchPhase::began && !inside_ && usable()) return begin(touch);
  if (touch.id != finger_) return;
  if (touch.phase == TouchPhase::ended) return end(touch);
  if (touch.phase != TouchPhase::moved || !inside_ || target_.boundsOnStage().contains(touch.stage)) return;
  inside_ = false;
  if (button_) button_->onTouchMoved();
  target_.send(mouseMove, {}, true);
}

void Triggered::begin(const Touch& touch) {
  finger_ = touch.id;
  inside_ = true;
  start_ = touch.stage;
  startTime_ = now();
  clearPressId();
  if (holdPressTime > 0) hold_ = timers().after(holdPressFirstTime, scope_, [this] { hold(); });
  if (button_) button_->onTouchBegin();
  target_.send(mouseDown, {}, true);
}

void Triggered::hold() {
  hold_ = 0;
  if (!usable()) return;
  // The next hold is set before the event goes out, so that a listener's clearPressId() can still
  // cancel it.
  if (holdPressTime > 0) hold_ = timers().after(holdPressTime, scope_, [this] { hold(); });
  target_.send(holdPressed, {}, true);
}

void Triggered::clearPressId() {
  timers().cancel(hold_);
  hold_ = 0;
}

// Whatever has become of the target meanwhile, it no longer looks pressed.
void Triggered::end(const Touch& touch) {
  finger_ = -1;
  inside_ = false;
  clearPressId();
  if (button_ && (touch.cancelled || !usable())) button_->onTouchCancelled();
  if (!usable()) return;
  if (button_ && !touch.cancelled) button_->onTouchEnded();
  target_.send(mouseUp, {}, true);
  double distance = std::floor(std::abs(touch.stage.x - start_.x) + std::abs(touch.stage.y - start_.y));
  // The finger may have left the target: 80 across and 50 down make 130, still a tap, while 80 and
  // 80 make 160 and don't. The target is checked again because a mouseUp listener may have
  // disposed of it.
  if (touch.cancelled || distance > maxDistance || now() - startTime_ >= maxTime || !usable()) return;
  the<Log>().write("===【点击按钮: " + target_.name + "】===");
  target_.send(Event::triggered, {}, true);
}
