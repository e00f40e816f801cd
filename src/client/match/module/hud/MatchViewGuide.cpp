// What the tutorial does with the match screen.
#include "match/module/hud/MatchView.h"
#include "quick/guide.h"

namespace match {

// Step 1075 lies in both ranges, so the leave button goes as well. offerFirstSkill brings back the
// slots and that button, but not attackBtn.
void MatchView::hideForTutorial() {
  int step = Quick::guideID();
  if (step >= 1002 && step <= 1081) skills_.slots.sprite->visible = skills_.attackBtn->visible = false;
  if (step >= 1074 && step <= 1077) leave_.matchOverBtn->visible = false;
}

void MatchView::addGuideHooks() {
  pauseAtScore("Guide132", 0, 1, false, false);
  pauseAtScore("Guide133", 0, 2, true, true);
  pauseAtScore("Guide134", 0, 3, true, true);
  // With goals at 2, Guide144 waits for the score 2:3.
  for (int goals = 1; goals <= 4; goals++) pauseAtScore("Guide" + std::to_string(142 + goals), goals, 3, true, false);
  guide("Guide147", [this, ended = false]() mutable {
    touchable = true;
    // Only the first call plans the leave; a later one answers false.
    if (std::exchange(ended, true)) return false;
    timers().after(0, scope(), [this] { session_.shared_from_this()->leave(); });  // not from inside its own hook
    return true;
  });
  guide("Guide1005", [this]() -> GuideAnswer {
    if (clock_->text != "01:00") return false;
    session_.playback.isPause = touchable = true;
    return skills_.slots.first();
  });
  guide("Guide3017", [this]() -> GuideAnswer {
    if (clock_->text != "01:00") return false;
    touchable = true;
    return search(ui(), "btn_match_formation");
  });
  // A clock text that can't be read counts as 0 and offers nothing; from 180 seconds on the skill
  // is offered.
  guide("Guide1079", [this] { return secondsOf(clock_->text) >= 3 * 60 ? offerFirstSkill() : nullptr; });
}

// The hook is done half a second after that score has come up, and the match stands still then.
void MatchView::pauseAtScore(const std::string& hook, int red, int blue, bool resumes, bool touchableThen) {
  struct Wait {
    bool begun = false, over = false;
  };
  // The hook and its timer each hold a copy of the pointer, and so share one Wait.
  guide(hook, [=, this, wait = make<Wait>()] {
    if (wait->over) return true;
    Playback& playback = session_.playback;
    touchable = false;
    // Runs on every call until the wait is over. The timer therefore sets over together with the
    // pause, or the next call would undo it.
    if (resumes) playback.isPause = false;
    // The score is tested first, so begun is set only once it matches; from then on no second
    // timer starts.
    if (playback.redScore != red || playback.blueScore != blue || std::exchange(wait->begun, true)) return false;
    timers().after(500, scope(), [=, this] {
      touchable = touchableThen;
      session_.playback.isPause = wait->over = true;
    });
    return false;
  });
}

Ref<Button> MatchView::offerFirstSkill() {
  auto button = skills_.slots.offerFirstAlone();
  if (!button) return nullptr;
  touchable = button->touchable = leave_.matchOverBtn->visible = true;
  return button;
}

}  // namespace match
