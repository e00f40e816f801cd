/*
 * Takes each substituted player through approach, blink, change and next, driven by timers and a
 * tween in the scope of the shared Shows. The first show creates it and stops playback; when the
 * last queue is empty, finish destroys it and returns the camera. finish may also come early and
 * then dresses those still waiting at once.
 */
#include "match/views/pitch/Substitutions.h"

#include "display/Tweens.h"
#include "model/Dynamic.h"
#include "stage3d/screenBlack.h"

namespace match {
void Substitutions::show(int object, const MatchPlayerInfo& player) {
  if (!shows_) {
    shows_ = std::make_unique<Shows>();
    shows_->hold = session_.playback.stopFrame();
  }
  auto& queue = shows_->waiting[object];
  queue.push_back(player);
  // Only the first entry starts a show; next takes up the later ones.
  if (queue.size() == 1) approach(object);
}

void Substitutions::change(int object, const MatchPlayerInfo& player, Callback<> done) {
  pitch_.tag(object).setName(player.Name, player.PlayerQuality);
  pitch_.player(object).dress(Look::of(player, session_.data(), object), std::move(done));
}

void Substitutions::approach(int object) {
  pitch_.camera.take(the<Dynamic>().cameraMode, pitch_.player(object).node);
  timers().after(1500, shows_->scope, [this, object] { blink(object); });
}

void Substitutions::blink(int object) {
  Figure& figure = pitch_.player(object);
  vec3 inFront = onGround(figure.node->position) - 80.f * figure.figure->forward() + vec3(0, 50, 0);
  showCameraBlack();
  pitch_.camera.takeAt(inFront, figure.node->position + vec3(0, 10, 0) - inFront);
  pitch_.tag(object).showName(true);
  auto settle = [this, object] { timers().after(1000, shows_->scope, [this, object] { next(object); }); };
  tween(shows_->scope, 1.5)
      .ease(ease::linear)
      .value(0, 15, [&figure](double toggles) { figure.node->visible = static_cast<int>(toggles) % 2 == 1; })
      .onEnd([=, this] {
        // The entry stays in the queue until next removes it, so finish can still apply it while
        // the new look is on its way.
        change(object, shows_->waiting[object].front(), {shows_->scope, settle});
      });
}

void Substitutions::next(int object) {
  auto& queue = shows_->waiting[object];
  queue.pop_front();
  if (!queue.empty()) return approach(object);
  shows_->waiting.erase(object);
  if (!shows_->waiting.empty()) return;
  showCameraBlack();
  finish();
}

void Substitutions::finish() {
  // Taken out first, so that shows_ is already empty; the timers and tweens end with the local.
  auto shows = std::exchange(shows_, nullptr);
  if (!shows) return;
  for (auto& [object, queue] : shows->waiting) {
    // A blink may have been broken off while the figure was hidden.
    pitch_.player(object).node->visible = true;
    // With B and C waiting, the player becomes C directly.
    change(object, queue.back());
  }
  pitch_.camera.giveBack();
}
}  // namespace match
