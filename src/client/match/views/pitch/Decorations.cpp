/*
 * Runs two effects in the stadium: update() blinks the lamps by the clock, and a timer rolls the
 * boards.
 */
#include "match/views/pitch/Decorations.h"

#include "display/Tweens.h"
#include "match/views/pitch/chance.h"
#include "model/Dynamic.h"

namespace match {
Decorations::Decorations(scene3d::Node& stadium) : lastFlash_(now()), boards_(stadium.material("M_billboard")) {
  for (int n = 1; n <= 51; n++)
    if (auto lamp = stadium.find("lamp_mat" + std::to_string(n))) {
      lamp->visible = false;
      lamps_.push_back({lamp});
    }
  // The lamps are hidden by now. With the list empty update() returns at once, and the boards
  // never start to roll.
  if (!the<Dynamic>().isLargeMemory) {
    lamps_.clear();
    return;
  }
  if (boards_ && !boards_->layers.empty()) timers().every(8000, scope_, [this] { rollBoards(); });
}

// Every 10 ms one of them begins to blink twice.
void Decorations::update() {
  if (lamps_.empty()) return;
  constexpr double interval = 10, blink = 100;
  double time = now();
  // This catches up on the time since the last update, but on 100 ms at most, so a long pause
  // starts no more than ten flashes.
  for (lastFlash_ = std::max(lastFlash_, time - blink); lastFlash_ + interval <= time; lastFlash_ += interval)
    anyOf(lamps_).litAt = lastFlash_;
  for (auto& lamp : lamps_) {
    double age = time - lamp.litAt;
    // Lit until 100 ms, dark until 200, lit again until 300.
    lamp.node->visible = age < blink || (age >= 2 * blink && age < 3 * blink);
  }
}

void Decorations::rollBoards() {
  double from = std::fmod(boards_->layers[0].offset.x, 1);  // the picture repeats, and small numbers stay exact
  tween(scope_, 4).value(from, from + 2, [this](double offset) { boards_->layers[0].offset.x = offset; });
}
}  // namespace match
