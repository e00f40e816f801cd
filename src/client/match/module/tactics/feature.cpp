/*
 * Registers the tactics screen, which fits only while playback runs and the session isn't locked,
 * and brings the match's layout back when it goes.
 */
#include "runtime/Feature.h"

#include "match/module/SessionMediator.h"
#include "match/module/tactics/MatchTacticsView.h"
#include "runtime/Module.h"
#include "stage3d/screenBlack.h"

namespace match {
namespace {
struct MatchTacticsMediator : SessionScreen<MatchTacticsView> {
  using SessionScreen::SessionScreen;
  bool fits() const override { return SessionScreen::fits() && session->playback.running() && !session->isLock; }

  void onRemove() override {
    // Asked before the base class takes the view away; a board that never showed has nothing to
    // bring back.
    bool shown = view() != nullptr;
    SessionScreen::onRemove();
    if (!shown || session->scope.ended()) return;
    showCameraBlack();
    Module::SendNotification(MatchEvent::SHOW_LAYOUT, true);
  }
};

const Feature tacticsFeature =
    screen<MatchTacticsMediator>({.stem = "MatchTactics", .title = "normal", .isCloseAllModuleWhenOpen = false});
}  // namespace
}  // namespace match
