/*
 * Follows one finger from its touch to its end. `begin` notes where and when it came down,
 * `mayDrag` decides at each move whether this is a drag, and `move` then carries the target along
 * on the layer. Distances are measured in the layer's coordinates.
 */
#include "layout/Drag.h"

#include "display/Engine.h"

namespace {
constexpr double slack = 10;  // how far a finger strays without meaning it
}

Drag::Drag(Node& target, Ref<Container> layer, std::string type)
    : target(target), type(std::move(type)), layer_(std::move(layer)), gone_(target.scope(), [this] { scope_.end(); }) {
  if (target.parent()) initParent = std::static_pointer_cast<Container>(target.parent()->shared_from_this());
  target.on(Event::touch, scope_, [this](Event& event) {
    const Touch* touch = event.touchOn(this->target);
    if (touch && touchable) onTouch(event, *touch);
  });
}

// Runs a copy, so a callback may replace itself or destroy this drag while it runs.
void Drag::call(const std::function<void(Drag&)>& callback) {
  if (auto running = callback) running(*this);
}

void Drag::onTouch(Event& event, const Touch& touch) {
  if (touch.phase == TouchPhase::began && finger_ < 0) return begin(touch);
  if (touch.id != finger_) return;
  if (touch.phase == TouchPhase::moved) {
    // `last_` changes only in `begin` and `move`, so until the drag starts this is the whole way
    // since the touch.
    Point moved = layer_->fromStage(touch.stage) - last_;
    if (!mayDrag(moved)) return;
    event.stop();
    move(touch);
  } else if (touch.phase == TouchPhase::ended) {
    finger_ = -1;
    cancelled = touch.cancelled;
    // Let go before `endCall`, which may then dispose the old container without losing the target.
    home_.reset();
    if (std::exchange(dragging_, false)) call(endCall);
  }
}

void Drag::begin(const Touch& touch) {
  finger_ = touch.id;
  last_ = layer_->fromStage(touch.stage);
  startTime_ = now();
  refused_ = decided_ = false;
  parent = std::static_pointer_cast<Container>(target.parent()->shared_from_this());
  if (!initParent) initParent = parent;
  if (!hasInitPt_ || mKeepTime > 0 || mDragDirection != any) initPt = parent->toStage({target.x, target.y});
  hasInitPt_ = true;
  if (mDragDirection == any) beginTimer_ = timers().after(mKeepTime, scope_, [this] { call(beginCall); });
}

// With a direction, (12, 4) passes for `horizontal` and (12, 11) refuses the whole touch;
// `vertical` swaps the two. With neither time nor direction, (7, 4) makes 11 and drags.
bool Drag::mayDrag(Point moved) {
  if (refused_ || dragging_) return dragging_;
  double across = std::abs(moved.x), down = std::abs(moved.y);
  if (mDragDirection != any && !decided_) {
    if (mDragDirection == vertical) std::swap(across, down);
    refused_ = down > slack;
    decided_ = !refused_ && across > slack && down < slack;
    if (decided_) call(beginCall);
    return false;  // from the next move on
  }
  if (now() - startTime_ >= mKeepTime) return mKeepTime > 0 || decided_ || across + down > slack;  // or it's a tap
  refused_ = across + down > slack;
  if (refused_) timers().cancel(beginTimer_);
  return false;
}

void Drag::move(const Touch& touch) {
  if (!dragging_) {
    dragging_ = true;
    // On the layer it is no longer a child of `parent`, which so can't take it along when it ends.
    home_.emplace(parent->scope(), [this] { target.dispose(); });
    Engine::current().tweens.stop(target);
    if (Stage* stage = target.stage()) stage->take(finger_, target);
    // Worked out before `add`, while x and y still count in `parent`.
    Point place = layer_->fromStage(parent->toStage({target.x, target.y}));
    layer_->add(target.shared_from_this());
    target.place(place.x, place.y);
  }
  Point finger = layer_->fromStage(touch.stage);
  Point moved = finger - last_;
  target.place(target.x + moved.x, target.y + moved.y);
  last_ = finger;
  call(moveCall);
}

// With a share of 0.8 a place of 100 by 50 counts as 80 by 40; an overlap of 9 by 40 is 0, one of
// 20 by 30 is 600.
double Drag::covered(const Node& place) const {
  Rect room = place.boundsIn(*layer_);
  Rect common = target.boundsIn(*layer_).common({room.x, room.y, room.width * placeShare, room.height * placeShare});
  return std::min(common.width, common.height) < leastOverlap ? 0 : std::floor(common.width * common.height);
}
