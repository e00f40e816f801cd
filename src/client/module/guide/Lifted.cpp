#include "module/guide/Lifted.h"

#include "display/Painter.h"
#include "runtime/Layers.h"

Lifted::Lifted(Ref<Node> target, bool keepsOffset) : target_(std::move(target)), keepsOffset_(keepsOffset) {
  name = "guideTarget";
  // A finger that slips must not scroll the list or the map that it lies in.
  target_->on(Event::touch, scope(), [](Event& event) {
    if (event.touches.front().phase == TouchPhase::moved) event.stop();
  });
}

// Its own space is that of the target's parent.
void Lifted::prepare() {
  if (!target_->parent()) return;
  Matrix space = parent()->matrixToRoot().inverse() * target_->parent()->matrixToRoot();
  Point origin = space * (keepsOffset_ ? Point() : Point{-target_->x, -target_->y});
  place(origin.x, origin.y);
  scaleX = space.a, scaleY = space.d;
}

void Lifted::draw(Painter& painter) const {
  if (!target_->disposed()) painter.node(*target_);
}

// While the screens wait for the server it is locked with them.
Ref<Node> Lifted::hit(Point own) {
  return layers().layerUI->touchable && target_->stage() ? target_->hit(target_->matrix().inverse() * own) : nullptr;
}
