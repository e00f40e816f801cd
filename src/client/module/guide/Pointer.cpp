#include "module/guide/Pointer.h"

#include "display/Tweens.h"
#include "module/guide/Lifted.h"
#include "quick/SharedPacks.h"
#include "runtime/Layers.h"
#include "runtime/Screen.h"

Pointer::Pointer(const GuideCfgVO& row, std::vector<Ref<Node>> targets)
    : targets_(std::move(targets)), offset_{double(row.x), double(row.y)}, madeAt_(now()) {
  name = "renderGuide";
  if (row.enforce)
    for (const auto& target : targets_) add(make<Lifted>(target, row.list || target == targets_[0]));
  if (row.option("arrowShow") == "false") return;
  finger_ = add(make<Container>());
  finger_->name = "guideFinger";
  finger_->touchable = false;
  static_cast<Container&>(*finger_).add(the<SharedPacks>().pack("Guide").createClip("mc_jiaoxue_shouzhi"));
}

// What has buttons reports their taps; for anything else a tap is reported here, unless the target does so itself.
void Pointer::onTap(std::function<void()> tapped) {
  Node& target = *targets_[0];
  target.on(Event::triggered, scope(), [tapped](Event&) { tapped(); });
  if (search(targets_[0], [](Node& node) { return node.visible && dynamic_cast<Button*>(&node); })) return;
  target.on(Event::touch, scope(), [this, &target](Event& event) {
    const Touch& touch = event.touches.front();
    if (touch.phase == TouchPhase::ended && !touch.cancelled && target.boundsOnStage().contains(touch.stage))
      timers().after(0, scope(), [&target] { target.send(Event::triggered, {}, true); });
  });
}

Rect Pointer::area() const {
  Rect all;
  for (const auto& target : targets_) all = all.around(target->boundsIn(*layers().layerSystem));
  return all;
}

Point Pointer::middleOf(const Node& target) const {
  Rect place = target.boundsIn(*this);
  return {place.x + place.width / 2, place.y + place.height / 2};
}

void Pointer::prepare() {
  constexpr double dragMs = 1800, rest = 0.25;  // the share of that time for which it rests at either end
  constexpr double handSize = 110;
  Container::prepare();
  if (!finger_ || !targets_[0]->stage()) return;
  Point at = middleOf(*targets_[0]) + offset_;
  if (targets_.size() > 1 && targets_[1]->stage()) {
    double share = std::clamp((std::fmod(now() - madeAt_, dragMs) / dragMs - rest) / (1 - 2 * rest), 0.0, 1.0);
    at = at + (middleOf(*targets_[1]) - at) * ease::quadOut(share);
  }
  finger_->place(at.x, at.y);
  if (targets_.size() > 1) return;
  // The hand lies below its tip and to the right, unless the screen ends there.
  finger_->scaleX = at.x + handSize > screen().visibleWidth() ? -1 : 1;
  finger_->scaleY = at.y + handSize > screen().visibleHeight() ? -1 : 1;
}
