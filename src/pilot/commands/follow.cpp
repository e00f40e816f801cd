// A newcomer who does as the tutorial says.
#include "layout/Button.h"
#include "model/Dynamic.h"
#include "model/table/GuideCfgVO.h"
#include "pilot/Commands.h"
#include "pilot/find.h"
#include "quick/guide.h"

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

  // Nobody needs a finger to close a dialog, or to turn his last cards.
  void doTheObvious() {
    for (const char* name : {"layerTip/closeBtn", "layerTip/btnCancel", "layerTip/maskbg", "layerSystem/alert_msg",
                             "btnCard1", "btnCard2", "btnCard3"})
      if (auto button = find::byName(name); button && find::reachable(*button) && !isDisabled(*button))
        return tap(find::middle(*button));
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
  std::pair<int, bool> current;
  int taken = 0;
  for (Follower follower(scene); step != 0; world.run(readingSeconds)) {
    bool inMatch = the<Dynamic>().inMatch;
    if (std::exchange(current, {step, inMatch}) != std::pair(step, inMatch)) since = now();
    if (step == goal && isShown()) return;
    if (now() > end) fail("the time is over at step {}", step);
    if (now() - since > (inMatch ? longestMatchMs : longestWaitMs)) {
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

void addStep(Scene&, Arguments& arguments) {
  auto row = make<GuideCfgVO>();
  row->id = arguments.integer();
  row->group = row->id / 10;
  Value columns = arguments.json();
  if (auto map = columns.get<Ref<Map>>())
    for (const auto& [name, value] : (*map)->members)
      if (name != "body" && !row->set(name, value)) fail("a step has no '{}'", name);
  row->body = GuideOptions(columns["body"].toText());
  auto& byId = the<detail::Index<&GuideCfgVO::id>>().byKey;
  auto& byGroup = the<detail::Index<&GuideCfgVO::group>>().byKey;
  row->step = 1 + std::ssize(byGroup[row->group]);
  byId[row->id].push_back(row);
  byGroup[row->group].push_back(row);
}

const Commands followCommands{{"step", "ID JSON: a further row of the tutorial's table; ten ids make a group", addStep},
                              {"guide", "ID: the tutorial runs from that step",
                               [](Scene&, Arguments& arguments) { Quick::runGuide(arguments.integer()); }},
                              {"follow",
                               "[shots NAME] [to STEP] [SECONDS]: does what the tutorial asks until it is over, or "
                               "shows that step; with a picture of each",
                               follow}};
}  // namespace
