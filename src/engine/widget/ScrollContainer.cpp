/*
 * Moves `content` under a clipped window, by finger or by code. A touch goes through onTouch to
 * drag, which records samples, and at its end to letGo, which turns the latest speed into a call
 * of scroll; scrollToPosition ends up in scroll too. They share position_, whose negative is where
 * arrange puts the content. start and complete use scrolling_ to keep scrollStart and
 * scrollComplete in pairs.
 */
#include "widget/ScrollContainer.h"

#include "display/Engine.h"

namespace {
constexpr double slack = 10;       // a finger that moves less doesn't drag
constexpr double throwTime = 1;    // seconds that a throw lasts when nothing is in its way
constexpr double snapTime = 0.35;  // to a page, or back from beyond an edge

Point within(Point p, Point most) { return {std::clamp(p.x, 0.0, most.x), std::clamp(p.y, 0.0, most.y)}; }

// Beyond an edge the content follows the finger reluctantly.
double elastic(double at, double most) { return at < 0 ? at / 3 : at > most ? most + (at - most) / 3 : at; }
}  // namespace

ScrollContainer::ScrollContainer(double width, double height) : content(add(make<Container>())) {
  width_ = width, height_ = height;
  on(Event::touch, scope(), [this](Event& event) { onTouch(event.touches.front()); });
}

void ScrollContainer::dispose() {
  animation_.reset();
  Widget::dispose();
}

Point ScrollContainer::contentSize() {
  Rect all = content->bounds();
  return {all.right(), all.bottom()};
}

Point ScrollContainer::range() {
  Point size = contentSize();
  return {std::max(0.0, size.x - width_), std::max(0.0, size.y - height_)};
}

void ScrollContainer::arrange() {
  clip = Rect{0, 0, width_, height_};
  // A finger or an animation may hold the position beyond an edge. At rest it is brought back into
  // range, for instance when the content has shrunk.
  if (!dragging_ && !animation_) position_ = within(position_, range());
  content->place(-std::round(position_.x), -std::round(position_.y));
}

void ScrollContainer::shift(Point by) {
  position_ = position_ + by;
  // drag works out the position from grip_, so a shift of position_ alone would be lost with the
  // next move of the finger.
  grip_ = grip_ + by;
}

void ScrollContainer::start() {
  if (scrolling_) return;
  scrolling_ = true;
  send(scrollStart);
}

void ScrollContainer::complete() {
  dragging_ = thrown_ = false;
  if (!scrolling_) return;
  scrolling_ = false;
  send(scrollComplete);
}

void ScrollContainer::stopScrolling() {
  animation_.reset();
  complete();
}

void ScrollContainer::scrollToPosition(double across, double down, double seconds) {
  scroll([across, down] { return Point{across, down}; }, seconds);
}

void ScrollContainer::scroll(std::function<Point()> target, double seconds) {
  auto self = weak_from_this().lock();
  dragging_ = thrown_ = false;
  auto reach = [this, target = std::move(target)](Point from, double share) {
    arrange();
    // Each round arranges the content at the new place and asks for target and range again, until
    // the position stays the same. Ten rounds are the limit for sizes that never settle.
    for (int i = 0; i < 10; i++) {  // what comes into view may turn out larger or smaller than thought
      // From 100 towards 500 in a range of 300, a share of 0.5 gives 200.
      Point next = from + (within(target(), range()) - from) * share;
      if (next == position_) break;
      position_ = next;
      arrange();
    }
  };
  if (seconds <= 0) {
    animation_.reset();
    reach(position_, 1);
    return complete();
  }
  animation_ = std::make_unique<Scope>();
  tween(*animation_, seconds)
      .value(0, 1, [reach, from = position_](double share) { reach(from, share); })
      .onEnd([this] {
        // stopScrolling drops the scope of the tween that is calling, and its event may release
        // the container, so this reference holds it until the end.
        auto self = weak_from_this().lock();
        stopScrolling();
      });
  start();
}

void ScrollContainer::onTouch(const Touch& touch) {
  if (touch.phase == TouchPhase::began && finger_ < 0) {
    finger_ = touch.id;
    dragged_ = false;
    touchedAt_ = touch.in(*this);
    samples_.clear();
    // Only a throw is caught at once; a scroll that code ordered goes on until the finger has
    // moved beyond the slack. scrolling_ stays true, so the drag sends no second scrollStart.
    if (thrown_ && stage() && stage()->take(touch.id, *this)) {  // it stops what rolls, and taps nothing
      animation_.reset();
      thrown_ = false;
      dragging_ = dragged_ = true;
      // Window place plus position: a finger at 40 with position 100 holds 140, and once it is at
      // 30 the position becomes 110.
      grip_ = touchedAt_ + position_;
    }
  } else if (touch.id == finger_ && touch.phase == TouchPhase::moved) {
    drag(touch);
  } else if (touch.id == finger_ && touch.phase == TouchPhase::ended) {
    finger_ = -1;
    if (dragging_) letGo();
  }
}

void ScrollContainer::drag(const Touch& touch) {
  Point at = touch.in(*this), most = range();
  auto follows = [](ScrollPolicy policy, double room) {
    return policy == ScrollPolicy::on || (policy == ScrollPolicy::automatic && room > 0);
  };
  bool across = follows(horizontalScrollPolicy, most.x), down = follows(verticalScrollPolicy, most.y);
  if (!dragging_) {
    Point moved = at - touchedAt_;
    if (!(across && std::abs(moved.x) > slack) && !(down && std::abs(moved.y) > slack)) return;
    // Unless the stage grants the touch, nothing has changed yet and the next move tries again.
    if (!stage() || !stage()->take(touch.id, *this)) return;
    animation_.reset();
    dragging_ = dragged_ = true;
    // Taken from where the finger is now and not from touchedAt_, or the content would jump by the
    // slack.
    grip_ = at + position_;
    start();
  }
  Point wanted = grip_ - at;
  if (across) position_.x = elastic(wanted.x, most.x);
  if (down) position_.y = elastic(wanted.y, most.y);
  samples_.push_back({now(), position_});
}

void ScrollContainer::letGo() {
  dragging_ = false;
  Point most = range(), speed;  // a second
  // A finger that rests before it lifts leaves no recent samples, and so makes no throw.
  std::erase_if(samples_, [](const Sample& old) { return old.time < now() - 100; });
  if (samples_.size() > 1)
    speed = (position_ - samples_[0].position) * (1000 / std::max(16.0, now() - samples_[0].time));
  // Half the speed times the time is the way of an even slowdown to rest: 500 a second leads 250
  // further.
  Point to = within(position_ + speed * (throwTime / 2), most);
  if (snapToPages) {
    auto page = [](double from, double speed, double size) {
      double pages = from / std::max(1.0, size);
      // With pages of 300, position 310 and speed 250 lead to 600; at speed 100 the nearest page
      // wins, which is 300.
      return size * (speed > 200 ? std::ceil(pages) : speed < -200 ? std::floor(pages) : std::round(pages));
    };
    to = within({page(position_.x, speed.x, width_), page(position_.y, speed.y, height_)}, most);
  }
  Point way = to - position_;
  double length = std::hypot(way.x, way.y), pace = std::hypot(speed.x, speed.y);
  if (length < 1 && within(position_, most) == position_) return complete();
  bool free = !snapToPages && within(position_, most) == position_;
  // Twice the way over the speed makes the scroll set out about as fast as the finger was: 250 at
  // 500 a second takes 1 second, and 100 up to an edge takes 0.4.
  scroll([to] { return to; }, free ? std::clamp(2 * length / std::max(1.0, pace), 0.1, throwTime) : snapTime);
  // Set last, because scroll clears it.
  thrown_ = true;
}
