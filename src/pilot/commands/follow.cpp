// A newcomer who does as the tutorial says.
#include "layout/Button.h"
#include "model/Dynamic.h"
#include "model/GuideProgress.h"
#include "pilot/Commands.h"
#include "pilot/find.h"
#include "runtime/Layers.h"

namespace {
bool isDisabled(Node& node) {
  auto button = dynamic_cast<Button*>(&node);
  return button && !button->enabled();
}

class Follower {
 public:
  explicit Follower(Scene& scene) : world_(scene.world()), hand_(scene.hand()) {}

  void act() {
    if (!layers().layerRoot->touchable || !Engine::current().stage->touchable) return;
    double idleMs = now() - std::exchange(idleSince_, now());
    if (auto finger = find::byName("guideFinger")) return obey(*finger);
    if (find::byName("guideSpeech")) return tap({10, 10});
    idleSince_ -= idleMs;
    if (idleMs > 2000) doTheObvious();
  }

 private:
  void tap(Point at) { hand_.touch(at, at, 0); }

  void obey(const Node& finger) {
    auto from = find::byName("guideTarget#1"), to = find::byName("guideTarget#2");
    to ? hand_.touch(find::middle(*from), find::middle(*to), 400) : tap(finger.toStage({}));
  }

  // Nobody needs a finger to close a dialog, to turn his last cards, or to see a match through that a login led back to.
  void doTheObvious() {
    for (const char* name : {"layerTip/closeBtn", "layerTip/maskbg", "layerSystem/maskbg", "FormationView/readyBtn", "overBtn",
                             "RewardView/btnLeave", "btnCard1", "btnCard2", "btnCard3"})
      if (auto button = find::byName(name); button && find::reachable(*button) && !isDisabled(*button)) return tap(find::middle(*button));
  }

  World& world_;
  Hand& hand_;
  double idleSince_ = now();
};

void follow(Scene& scene, Arguments& arguments) {
  constexpr double readingSeconds = 0.3, longestWaitMs = 30'000, longestMatchMs = 300'000;
  std::string pictures = arguments.take("shots") ? arguments.word() : "";
  int goal = arguments.take("to") ? arguments.integer() : 0;
  double end = now() + arguments.seconds(1200) * 1000, since = now();
  World& world = scene.world();
  const int& step = the<GuideProgress>().step;
  if (!world.until([&] { return step != 0; })) fail("no tutorial runs");
  auto isShown = [] { return find::byName("guideFinger") || find::byName("guideSpeech"); };
  int current = step, taken = 0;
  for (Follower follower(scene); step != 0; world.run(readingSeconds)) {
    if (std::exchange(current, step) != step) since = now();
    if (step == goal && isShown()) return;
    if (now() > end) fail("the time is over at step {}", step);
    if (now() - since > (the<Dynamic>().inMatch ? longestMatchMs : longestWaitMs)) {
      scene.shot("stuck.png");
      fail("step {} waits for ever, with{}", step, find::names());
    }
    if (!pictures.empty() && isShown() && std::exchange(taken, step) != step) {
      world.run(3);
      scene.shot(fmt::format("{}-{}.png", pictures, taken));
    }
    follower.act();
  }
  if (goal) fail("the tutorial has ended without step {}", goal);
}

const Commands followCommands{{"follow",
                               "[shots NAME] [to STEP] [SECONDS]: does what the tutorial asks until it is over, or "
                               "shows that step; with a picture of each",
                               follow}};
}  // namespace
