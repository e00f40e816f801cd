/*
 * Waits for one finger with a timer that sets itself anew. A finger that lies for 720 ms calls
 * `held_` at about 500, 600 and 700, then `ended_`; one lifted before the first tick calls
 * nothing.
 */
#include "layout/HoldGestures.h"

namespace {
constexpr double holdTime = 500, repeatTime = 100;
}

HoldGestures::HoldGestures(Node& target, std::function<void()> held, std::function<void()> ended,
                           std::function<void()> cancelled)
    : target_(target.weak_from_this()),
      held_(std::move(held)),
      ended_(std::move(ended)),
      cancelled_(std::move(cancelled)) {
  target.on(Event::touch, scope_, [this](Event& event) {
    if (const Touch* touch = event.touchOn(*event.current)) onTouch(*touch);
  });
}

void HoldGestures::onTouch(const Touch& touch) {
  if (touch.phase == TouchPhase::began && finger_ < 0) {
    finger_ = touch.id;
    timer_ = timers().after(holdTime, scope_, [this] { tick(); });
  } else if (touch.phase == TouchPhase::ended && touch.id == finger_) {
    // Copied before `stop` clears `calling_`; the copy outlives this object if the callback
    // destroys it.
    auto call = !calling_ ? nullptr : touch.cancelled ? cancelled_ : ended_;  // it may take this along
    stop();
    if (call) call();
  }
}

void HoldGestures::tick() {
  auto target = target_.lock();
  if (!target || !target->stage()) return stop();  // its end will not be told
  calling_ = true;
  // Set before the call, after which this object may be gone; its scope then ends the timer too.
  timer_ = timers().after(repeatTime, scope_, [this] { tick(); });
  if (auto call = held_) call();
}

void HoldGestures::stop() {
  timers().cancel(timer_);
  finger_ = -1;
  calling_ = false;
}
