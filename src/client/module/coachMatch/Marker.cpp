/*
 * Places the challenge and sweep buttons at an opponent's city and passes their taps on through
 * `onChallenge` and `onSweep`. `moveTo` sets the position and which buttons show, but not the
 * marker's own visibility; that is left to `show` and `hide`, which share one timer so that a late
 * `show` can't undo a `hide`.
 */
#include "module/coachMatch/Marker.h"

#include "module/coachMatch/CoachMatchProxy.h"
#include "module/coachMatch/rows.h"
#include "quick/SharedPacks.h"
#include "quick/guide.h"

Marker::Marker(Ref<Container> ui, Rect map)
    : ui_(std::move(ui)),
      challenge_(ui_->child<Button>("tiaozhanBtn")),
      sweep_(ui_->child<Button>("saodangBtn")),
      map_(map),
      buttonY_(challenge_->y) {
  hide();
  for (const auto& part : ui_->children()) part->touchable = part == challenge_ || part == sweep_;
  sweep_->on(Event::triggered, scope_, [this](Event&) { onSweep(); });
  // Disarmed before the tutorial moves on, so that the sweep button takes touches again. The
  // challenge follows in either case.
  challenge_->on(Event::triggered, scope_, [this](Event& tap) {
    if (armed_) {
      tap.stop();
      setArmed(false);
      Quick::restoreStateAndNext();
      Quick::runNext();
    }
    onChallenge();
  });
}

void Marker::moveTo(const CoachMatchVO& opponent) {
  const PveTeamInfo& info = infoOf(opponent);
  ui_->child<TextField>("teamNameTF")->text = info.name;
  ui_->place(map_.x + info.position[0], map_.y + info.position[1]);
  challenge_->visible = opponent.lock;
  sweep_->visible = opponent.lock && opponent.starValue >= CoachMatchProxy::fullStars;
  placeButtons();
}

// Side by side over the city and within the map; under the city where they would cover the league's name.
void Marker::placeButtons() {
  constexpr double pitch = 128, gap = 8, highest = 150, drop = 158;
  double width = sweep_->visible ? 2 * pitch : pitch;
  // The result is relative to the marker. On a map from 0 to 900 with the marker at 880, two
  // buttons need 256: 752 is cut to 644, so `left` is 644 - 880 + 4 = -232.
  double left = std::clamp(ui_->x - width / 2, map_.x, map_.x + map_.width - width) - ui_->x + gap / 2;
  double top = ui_->y + buttonY_ < highest ? buttonY_ + drop : buttonY_;
  sweep_->place(left, top);
  challenge_->place(left + width - pitch, top);
}

void Marker::hide() {
  timers().cancel(showing_);
  ui_->visible = false;
}

void Marker::show(double afterMs) {
  timers().cancel(showing_);
  if (afterMs > 0)
    showing_ = timers().after(afterMs, scope_, [this] { show(); });
  else
    ui_->visible = true;
}

void Marker::showHand(bool shown) {
  if (hand_) std::exchange(hand_, nullptr)->dispose();
  auto pack = the<SharedPacks>().find("Guide");
  if (!shown || !pack || !challenge_->visible) return;
  hand_ = ui_->add(pack->createClip("mc_jiaoxue_shouzhi"));
  hand_->name = "hand";
  hand_->touchable = false;
  hand_->place(challenge_->x + 90, challenge_->y + 30);
}

void Marker::setArmed(bool armed) {
  armed_ = armed;
  sweep_->touchable = !armed;
}
