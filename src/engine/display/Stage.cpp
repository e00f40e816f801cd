/*
 * Leads fingers to the nodes they touch and keeps the focus. A press finds its target and stores
 * the path from there to the root; later phases of that finger go along the stored path, wherever
 * it has moved. The path holds weak pointers, so nodes that have vanished are skipped. `take` cuts
 * off the lower part of a path, and ignoreSecondTap makes `hit` pass over everything but the stage
 * for a while.
 */
#include "display/Stage.h"

#include "base/EventLoop.h"

namespace {
using Path = std::vector<std::weak_ptr<Node>>;

std::vector<Ref<Node>> remaining(Path::const_iterator from, Path::const_iterator to) {
  std::vector<Ref<Node>> nodes;
  for (; from != to; ++from)
    if (auto node = from->lock()) nodes.push_back(std::move(node));
  return nodes;
}
}  // namespace

Ref<Node> Stage::hit(Point at) {
  if (!touchable) return nullptr;
  auto found = ignores(at) ? nullptr : Container::hit(at);
  // Where nothing else is hit, the stage itself is the target, so that its listeners still hear
  // the touch.
  return found ? found : weak_from_this().lock();
}

void Stage::ignoreSecondTap() {
  constexpr double longestPause = 700, longEnoughToSee = 450;  // ms, after the first tap and after what it has led to
  // After a press at 1000, a call at 1100 ignores until 1700, and one at 1500 until 1950.
  ignoredUntil_ = std::max(lastPressAt_ + longestPause, now() + longEnoughToSee);
}

bool Stage::ignores(Point at) const {
  double fingertip = stageWidth / 25.0;
  return now() < ignoredUntil_ && std::hypot(at.x - lastPress_.x, at.y - lastPress_.y) < fingertip;
}

void Stage::dispose() {
  fingers_.clear();  // they hold the stage
  Container::dispose();
}

bool Stage::touching(int id) const {
  return std::any_of(fingers_.begin(), fingers_.end(), [id](const Finger& finger) { return finger.touch.id == id; });
}

bool Stage::touch(int id, TouchPhase phase, Point at, bool cancelled) {
  // Keeps the stage alive while listeners run, and is compared with the target at the end.
  auto held = weak_from_this().lock();
  auto find = [&] {
    return std::find_if(fingers_.begin(), fingers_.end(), [id](const Finger& f) { return f.touch.id == id; });
  };
  if (phase == TouchPhase::began) {
    if (find() != fingers_.end()) touch(id, TouchPhase::ended, at, true);  // its end was never told
    auto target = hit(at);
    // An ignored tap isn't remembered, so tapping on doesn't lengthen the wait. A press elsewhere
    // ends it.
    if (!ignores(at)) {
      lastPress_ = at;
      lastPressAt_ = now();
      ignoredUntil_ = 0;
    }
    if (!target) return false;
    // A press outside the node that has the focus takes the focus away.
    if (auto typing = focus(); typing && !target->inside(*typing)) setFocus(nullptr);
    Finger finger{{id, phase, at, at, target, false}, {}};
    for (Node* node = target.get(); node; node = node->parent()) finger.path.push_back(node->weak_from_this());
    fingers_.push_back(std::move(finger));
  }
  auto finger = find();
  if (finger == fingers_.end()) return false;
  finger->touch.phase = phase;
  finger->touch.previous = phase == TouchPhase::began ? at : finger->touch.stage;
  finger->touch.stage = at;
  finger->touch.cancelled = cancelled || (phase == TouchPhase::ended && !touchable);

  Event event;
  event.type = Event::touch;
  event.target = finger->touch.target;
  // The finger that this event is about comes first; the others follow as stationary.
  event.touches.push_back(finger->touch);
  for (const Finger& other : fingers_)
    if (other.touch.id != id) {
      event.touches.push_back(other.touch);
      event.touches.back().phase = TouchPhase::stationary;
    }
  auto path = remaining(finger->path.begin(), finger->path.end());
  // Erased before sending: listeners find the finger gone, and may change `fingers_`, since event
  // and path are copies.
  if (phase == TouchPhase::ended) fingers_.erase(finger);
  send(event, path);
  return event.target != held;
}

bool Stage::take(int id, const Node& taker) {
  for (Finger& finger : fingers_) {
    // The same taker may ask again and still gets true, but a second one gets false.
    if (finger.touch.id != id || (finger.taker && finger.taker != &taker)) continue;
    auto at = std::find_if(finger.path.begin(), finger.path.end(),
                           [&](const auto& node) { return node.lock().get() == &taker; });
    if (at == finger.path.end()) return false;
    // Collected before the erase, which removes these nodes from the path and makes `at` invalid.
    auto below = remaining(finger.path.begin(), at);
    finger.path.erase(finger.path.begin(), at);
    finger.taker = &taker;
    Event event;
    event.type = Event::touch;
    event.target = finger.touch.target;
    event.touches = {finger.touch};
    event.touches[0].phase = TouchPhase::ended;
    event.touches[0].cancelled = true;
    send(event, below);
    return true;
  }
  return false;
}

void Stage::setFocus(const Ref<Node>& node) {
  auto old = focus();
  if (old == node) return;
  // Set before the events, so that listeners who ask for the focus already get the new one.
  focus_ = node;
  if (old) old->send(Event::focusOut);
  if (node) node->send(Event::focusIn);
}
