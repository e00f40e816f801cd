/*
 * Looks up the steps for a special frame and runs them in a loop until one has to wait. Each Run
 * keeps its own copy of the frame and its next step, so a timer or a fade can call goOn later and
 * carry on where it stopped, beside other runs. A celebration runs apart from the steps, with its
 * own hold, timer and scope in cheer_. While the tactics board is open the visible steps are
 * skipped, but the holds last as long as ever.
 */
#include "match/views/pitch/Scripts.h"

#include "load/SoundUtil.h"
#include "model/Dynamic.h"
#include "model/table/MatchTypeVO.h"
#include "quick/guide.h"
#include "runtime/Module.h"
#include "stage3d/screenBlack.h"

namespace match {
void Scripts::play(const MatchFrameInfo& frame) {
  if (frame.SpecialFrame > 0) goOn(make<Run>(Run{frame, scriptOf(frame.SpecialFrame)}));
}

void Scripts::goOn(const Ref<Run>& run) {
  while (run->next < run->steps.size()) {
    // The index moves on before the step acts, so a run that is resumed begins with the following
    // step.
    const ScriptStep& step = run->steps[run->next++];
    if (step.type == ScriptStep::sound) the<SoundUtil>().playEffect(step.id);
    if (step.type == ScriptStep::releaseBall) pitch_.ball.release();
    if (step.type == ScriptStep::banner && step.id == Const::MATCH_FIRST_HALF_END) pitch_.ball.release();
    if (step.type == ScriptStep::banner && step.id == Const::SPECIAL_cheer) celebrate(run->frame);
    if (!the<Dynamic>().inTactics) {
      // The fade itself calls goOn, so the loop must end here or the steps would run twice.
      if (step.type == ScriptStep::blackFade) return fadeThenGoOn(run);
      show(step, run->frame);
    }
    bool holds = step.type == ScriptStep::banner || step.type == ScriptStep::wait || step.type == ScriptStep::lineUps;
    // A banner of 2 seconds stops the run for 2000 ms; with 0 seconds the next step follows at
    // once.
    if (holds && step.seconds > 0) return holdThenGoOn(step, run);
  }
}

// What is left out while the tactics board is open.
void Scripts::show(const ScriptStep& step, const MatchFrameInfo& frame) {
  switch (step.type) {
    case ScriptStep::banner:
      return showBanner(step.id);
    case ScriptStep::showPlayers:
      return pitch_.viewPlayers(step.id != 1);
    case ScriptStep::lineUps:
      return Module::SendNotification(MatchEvent::SHOW_LINEUPS, frame.FrameIndex);
    case ScriptStep::camera:
      return controlCamera(step, frame);
  }
}

void Scripts::holdThenGoOn(const ScriptStep& step, const Ref<Run>& run) {
  bool endsMatch = step.id == Const::MATCH_ALL_MATCH_END;
  // The hold lives in the callback and keeps playback stopped until it has run. If goOn comes to
  // another holding step, that takes its hold before this one is let go, so no frame slips in
  // between.
  timers().after(step.seconds * 1000.0, scope_, [this, run, endsMatch, hold = session_.playback.stopFrame()] {
    goOn(run);
    if (endsMatch) session_.playback.matchEnd();  // last: it destroys the scripts
  });
}

void Scripts::fadeThenGoOn(const Ref<Run>& run) {
  pitch_.ball.release();
  fadeThroughBlack(scope_, [this, run] { goOn(run); });
}

void Scripts::showBanner(int id) {
  constexpr double untilFaded = 2500;  // ms
  // The cheer has no banner here: goOn passes it to celebrate.
  if (id == Const::SPECIAL_cheer) return;
  Module::SendNotification(MatchEvent::SHOW_BANNER, id);
  if (id == Const::SPECIAL_foul || id == Const::SPECIAL_offside)
    timers().after(untilFaded, scope_, [this] { pitch_.offsideLine.removeLine(); });
}

void Scripts::celebrate(const MatchFrameInfo& frame) {
  if (Quick::isSingle() && !the<Dynamic>().inTactics) return;
  // An earlier celebration ends first, and its hold and timer with it, so its timer can't end the
  // new one.
  cheer_ = nullptr;
  cheer_ = std::make_unique<Cheer>();
  cheer_->hold = session_.playback.stopCheerFrame();
  timers().after(Celebration::length, cheer_->scope, [this] { endCelebration(); });
  if (the<Dynamic>().inTactics) return;  // it still holds as long, since the server's clock does

  // This gives the camera back before the celebration is built.
  substitutions_.finish();
  Module::SendNotification(MatchEvent::SHOW_LAYOUT, false);
  cheer_->show.emplace(pitch_, celebrant(frame, session_.data()));
  if (session_.header().matchType != MatchTypeVO::COACH_MATCH) return;
  cheer_->skipArea.emplace([this, start = now(), index = frame.FrameIndex] {
    // The time watched is turned into frames: a tap after 2500 ms passes 75. endCelebration comes
    // last, since it destroys the area that was tapped.
    session_.playback.cancelMatchFrame(index, static_cast<int>((now() - start) / 1000 * 30));
    endCelebration();
  });
}

void Scripts::endCelebration() {
  // Read before cheer_ is cleared. A celebration held without a show never hid the layout, so it
  // needs neither the black nor the message. Calling this with none under way does nothing.
  bool shown = cheer_ && cheer_->show;
  cheer_ = nullptr;
  if (!shown) return;
  showCameraBlack();
  Module::SendNotification(MatchEvent::SHOW_LAYOUT, true);
}

void Scripts::controlCamera(const ScriptStep& step, const MatchFrameInfo& frame) {
  constexpr int closeFollow = 1, playerFocus = 3;
  if (step.id <= 0) pitch_.camera.followNormally();
  if (step.id == closeFollow) pitch_.camera.followClosely(step.seconds);
  if (step.id != playerFocus) return;
  int object = frame.specialFramePlayerId;
  auto goal = pitch_.stadium->find(attacksRight(object, frame) ? "goal_mat" : "goal02_mat");
  vec3 player = onGround(toScene(frame.FrameDataArray[object]));
  // Without a distance between goal and player there is no direction to normalize.
  if (!goal || goal->worldPosition() == player) return;
  // The camera stands 100 behind the player in line with the goal: with him at x 0 and the goal at
  // x 500, it is at x -100 and height 40.
  vec3 behind = player - 100.f * glm::normalize(goal->worldPosition() - player);
  pitch_.camera.watchFrom({behind.x, 40, behind.z}, step.seconds < 0 ? focusSeconds(frame) : step.seconds);
}
}  // namespace match
