// A newcomer who does as the tutorial says.
#include "layout/Button.h"
#include "model/Dynamic.h"
#include "model/table/GuideCfgVO.h"
#include "pilot/Commands.h"
#include "pilot/find.h"
#include "quick/guide.h"

namespace {
// A node that isn't a button never counts as disabled.
bool isDisabled(Node& node) {
  auto button = dynamic_cast<Button*>(&node);
  return button && !button->enabled();
}

// Each act() makes one touch at most: a message comes first, then the finger, then a speech, and
// only after some idle time the ways out of a screen.
class Follower {
 public:
  Follower(Scene& scene, bool expectsRefusals) : hand_(scene.hand()), expectsRefusals_(expectsRefusals) {}

  void act() {
    if (answerMessage()) return;
    // While touches are blocked it does nothing, and idleSince_ stays as it was, so this time
    // counts as idle.
    if (!layers().layerRoot->touchable || !Engine::current().stage->touchable) return;
    // idleSince_ is set to now in advance, which holds if a finger or a speech is found below.
    double idleMs = now() - std::exchange(idleSince_, now());
    if (auto finger = find::byName("guideFinger")) return obey(*finger);
    if (find::byName("guideSpeech")) return tap({10, 10});
    // Nothing to obey, so the reset is undone: from 1000, at 4000, idleMs is 3000 and idleSince_
    // becomes 1000 again. Taps on the ways out below don't end the idle time either.
    idleSince_ -= idleMs;
    // Nobody needs a finger to close a dialog, or to turn his last cards.
    if (idleMs > 2000 && tapAny({"layerTip/closeBtn", "layerTip/btnCancel", "layerTip/maskbg", "ShengWangUnlockView",
                                 "layerSystem/alert_msg", "btnCard1", "btnCard2", "btnCard3"}))
      return;
    // After a refusal the step's screen doesn't come. He goes back, and is met on the main screen.
    if (idleMs < 15'000 || !expectsRefusals_ || tapAny({"overBtn"}) || the<Dynamic>().inMatch) return;
    // Reached only after 15 idle seconds, outside a match and with refusals expected. "overBtn" is
    // tried before that, even in a match.
    tapAny({"btnLeave", "ShareSceneView/closeBtn", "back", "closeBtn"});
  }

  // Those about the server lie above the tutorial.
  bool answerMessage() { return expectsRefusals_ && tapAny({"spr_alert_ui/btnOk", "alert_msg"}); }

 private:
  void tap(Point at) { hand_.touch(at, at, 0); }

  void obey(const Node& finger) {
    auto from = find::byName("guideTarget#1"), to = find::byName("guideTarget#2");
    // Two targets mean a drag from the first to the second; otherwise the finger's own origin is
    // tapped.
    to ? hand_.touch(find::middle(*from), find::middle(*to), 400) : tap(finger.toStage({}));
  }

  bool tapAny(std::initializer_list<const char*> names) {
    // The order of the names is their priority. One that is absent, covered or disabled is
    // skipped, and false lets the caller go on.
    for (const char* name : names) {
      auto button = find::byName(name);
      if (!button || !find::reachable(*button) || isDisabled(*button)) continue;
      tap(find::middle(*button));
      return true;
    }
    return false;
  }

  Hand& hand_;
  const bool expectsRefusals_;
  double idleSince_ = now();
};

void follow(Scene& scene, Arguments& arguments) {
  constexpr double readingSeconds = 0.3, longestWaitMs = 120'000, longestMatchMs = 300'000;
  std::string pictures = arguments.take("shots") ? arguments.word() : "";
  bool refused = arguments.take("refused");
  int goal = arguments.take("to") ? arguments.integer() : 0;
  double end = now() + arguments.seconds(1200) * 1000, since = now();
  World& world = scene.world();
  // A reference, because the client changes the step while the frames run; 0 ends the loop below.
  const int& step = the<GuideProgress>().step;
  Follower follower(scene, refused || world.standIn().isRough());
  // Until the tutorial starts, only messages are answered.
  for (double limit = now() + longestWaitMs; !Quick::guideID(); world.frame()) {
    if (now() > limit) fail("no tutorial runs");
    follower.answerMessage();
  }
  auto isShown = [] { return find::byName("guideFinger") || find::byName("guideSpeech"); };
  std::pair<int, bool> current;
  int taken = 0;
  for (; step != 0; world.run(readingSeconds)) {
    bool inMatch = the<Dynamic>().inMatch;
    // A new step, or the begin or end of a match within a step, starts the waiting time anew.
    if (std::exchange(current, {step, inMatch}) != std::pair(step, inMatch)) since = now();
    // A soft step needn't show a finger or a speech, so reaching it is enough. Without "to" the
    // goal is 0, which no step in this loop equals.
    if (step == goal && (isShown() || rowBy<&GuideCfgVO::id>(goal)->isSoft())) return;
    if (now() > end) fail("the time is over at step {}", step);
    if (now() - since > (inMatch ? longestMatchMs : longestWaitMs)) {
      scene.shot("stuck.png");
      fail("step {} waits for ever, with{}", step, find::names());
    }
    // The exchange comes last, so a step is marked as taken only once it shows something, and gets
    // one picture.
    if (!pictures.empty() && isShown() && std::exchange(taken, step) != step) {
      world.run(3);
      // The file is named by taken, as the step may have moved on in those three seconds: "tour"
      // at step 12 gives "tour-12.png".
      scene.shot(fmt::format("{}-{}.png", pictures, taken));
    }
    follower.act();
  }
  if (goal) fail("the tutorial has ended without step {}", goal);
}

void addStep(Scene&, Arguments& arguments) {
  auto row = make<GuideCfgVO>();
  row->id = arguments.integer();
  // Whole division: ids 120 to 129 make group 12.
  row->group = row->id / 10;
  Value columns = arguments.json();
  if (auto map = columns.get<Ref<Map>>())
    for (const auto& [name, value] : (*map)->members)
      if (name != "body" && !row->set(name, value)) fail("a step has no '{}'", name);
  // The loop above leaves "body" out because it needs parsing into options.
  row->body = GuideOptions(columns["body"].toText());
  auto& byId = the<detail::Index<&GuideCfgVO::id>>().byKey;
  auto& byGroup = the<detail::Index<&GuideCfgVO::group>>().byKey;
  // Counted before the row is added: in a group of two it becomes step 3, in a new group step 1.
  row->step = 1 + std::ssize(byGroup[row->group]);
  // The same row goes into both indexes, so that it is found by its id and by its group.
  byId[row->id].push_back(row);
  byGroup[row->group].push_back(row);
}

const Commands followCommands{
    {"step", "ID JSON: a further row of the tutorial's table; ten ids make a group", addStep},
    {"guide", "ID: the tutorial runs from that step",
     [](Scene&, Arguments& arguments) { Quick::runGuide(arguments.integer()); }},
    {"follow",
     "[shots NAME] [refused] [to STEP] [SECONDS]: does what the tutorial asks until it is over, or "
     "shows that step (a soft one: waits for it); with a picture of each; refused: he goes back where it leads nowhere",
     follow}};
}  // namespace
