// What the tutorial asks of the main screen.
#include "model/Dynamic.h"
#include "model/MainState.h"
#include "model/Manager.h"
#include "module/mainScreen/MainScreenView.h"
#include "quick/guide.h"
#include "runtime/SceneFrame.h"

namespace {
// The result tells it sooner, the server's next opponent also after a new login.
bool hasWon() {
  // An opponent of 1000 is still the first one, so only 1001 and above prove a win.
  constexpr int firstOpponent = 1000;
  return the<Dynamic>().result > 0 || the<MainState>().pveTeamID > firstOpponent;
}
}  // namespace

// Registers an answer for each guide step: true or false, or the node to point at. Steps that need
// a building get null from `showBuilding` until the map has slid, and rely on being asked again.
void MainScreenView::addGuideHooks() {
  constexpr int opponentBeforeRecruiting = 1004, stepWithoutElite = 2001;
  // With a stage width of 1000 and a fit offset of 50, the map's two ends are at -50 and -950.
  const double left = -screen().fitOffsetX, right = screen().fitOffsetX - screen().cStageWidth;
  auto inCapital = [] { return Quick::roleVO()->isInBigServer(); };
  guide("Guide131", [] { return true; });
  guide("Guide156", [=, this] { return inCapital() ? nullptr : showBuilding("btnCoachMatch", left); });
  guide("Guide1093", [this] {
    return the<MainState>().pveTeamID >= opponentBeforeRecruiting ? bottom_->findChild("player_zhaomuBtn") : nullptr;
  });
  // `patience` lives on in the lambda between calls. The first call without an elite match starts
  // the timer, later ones just answer false, and the state arriving in time cancels it. It stays
  // set after the timer has fired, so further calls don't run the step again.
  guide("Guide1101", [=, this, patience = TimerId()]() mutable -> GuideAnswer {
    if (the<MainState>().hasElite && !inCapital()) {
      timers().cancel(std::exchange(patience, 0));
      return showBuilding("btnCoachMatch", left);
    }
    if (patience) return false;
    Module::EnabledRootFalseWithTime(200);
    patience = timers().after(200, scope(), [] { Quick::runGuide(stepWithoutElite); });
    return false;
  });
  guide("Guide1106", [] { return Quick::roleVO()->roleLevel >= 6; });
  guide("Guide1107", [=, this] { return inCapital() ? GuideAnswer(true) : showBuilding("btnGoToXArea", right); });
  guide("Guide1108", inCapital);
  guide("Guide1109", [=, this] { return inCapital() ? showBuilding("btnStarMatch", left) : nullptr; });
  guide("Guide1111", [this] {
    constexpr int storyOfSecondTry = 10000001, firstMatchStep = 1073;
    // The step counts as done after a win or when the story isn't due. Otherwise the story waits
    // until the proxy has the server's state, since `hasWon` reads it.
    if (hasWon() || !Quick::isStoryDue(storyOfSecondTry)) return true;
    if (mediator()->proxy()->isReady) Quick::runStory(storyOfSecondTry, {}, firstMatchStep);
    return false;
  });
  guide("Guide1112", hasWon);
  guide("Guide1121", [] { return Quick::roleVO()->roleLevel >= 10; });
  guide("Guide1123", [=, this] { return inCapital() ? showBuilding("btnDreamCup", -800) : nullptr; });
}

// Works over at least two calls: one starts the slide and returns null, and a call after its end
// uses up `slid_` and returns the building. The next request therefore slides again.
Ref<Node> MainScreenView::showBuilding(const std::string& name, double mapX) {
  auto scene = Module::GetView("ShareSceneModule");
  auto building = scene ? search(scene, name) : nullptr;
  auto button = std::dynamic_pointer_cast<Button>(building);
  if (button && !button->enabled()) return nullptr;  // the tutorial would ask again, and each slide locks the screen
  if (!building || sliding_) return nullptr;
  if (std::exchange(slid_, false)) return building;
  // While this scope exists no second slide can start; the slide's end releases it.
  sliding_ = std::make_unique<Scope>();
  Module::EnabledRoot(false, *sliding_);
  moveSceneMap(mapX, {scope(), [this] {
                        slid_ = true;
                        sliding_ = nullptr;
                      }});
  return nullptr;
}
