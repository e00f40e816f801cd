// A user without a plan, who prefers what has been tried least and so gets to every screen.
#include <fmt/ranges.h>

#include <deque>
#include <random>

#include "components/BlueButton.h"
#include "device/Window.h"
#include "layout/Button.h"
#include "model/Cmd.h"
#include "model/CurrentMatch.h"
#include "model/Dynamic.h"
#include "pilot/Commands.h"
#include "pilot/find.h"
#include "runtime/Layers.h"
#include "runtime/ModuleManager.h"
#include "standin/arena/Reward.h"
#include "widget/ButtonWidget.h"
#include "widget/ListRow.h"
#include "widget/TextInput.h"

namespace {
// In milliseconds, as now() counts: one minute without anything to do, six minutes on one screen,
// or ten there while a match is on.
constexpr double longestLockMs = 60'000, longestStayMs = 360'000, longestMatchMs = 600'000;
constexpr size_t stepsTold = 16;

// A Button is judged by being enabled alone, so a disabled one isn't a control even if it would
// fit the second line.
bool isControl(Node& node) {
  if (auto button = dynamic_cast<Button*>(&node)) return button->enabled();
  return node.name == "maskbg" || dynamic_cast<ButtonWidget*>(&node) || dynamic_cast<ListRow*>(&node) ||
         dynamic_cast<BlueButton*>(&node) || dynamic_cast<TextInput*>(&node);
}

// There may be nothing to tap for minutes then.
bool isWatchingMatch() {
  // All three must accept touches. If one is switched off during a match, the wait counts as a
  // lock after all.
  return the<Dynamic>().inMatch && Engine::current().stage->touchable && layers().layerRoot->touchable &&
         layers().layerUI->touchable;
}

// What the tutorial points at may be no control.
bool hasLesson() {
  // Without a target there is no hit, and so no lesson. Something in layerSystem that lies over
  // the target doesn't count as one either.
  auto target = find::byName("guideTarget");
  auto hit = target ? find::at(find::middle(*target)) : nullptr;
  return hit && !hit->inside(*layers().layerSystem);
}

// Each step looks at the screen, checks it for locks and lost rewards, and then makes one move.
// The checks come before the move, so they judge what the earlier moves have led to.
class Wanderer {
 public:
  Wanderer(Scene& scene, unsigned seed) : world_(scene.world()), hand_(scene.hand()), chance_(seed) {}

  void step();
  const std::set<std::string>& visited() const { return visited_; }
  std::string lastSteps() const { return fmt::format("\n  {}", fmt::join(steps_, "\n  ")); }

 private:
  void watch(bool locked);
  void watchReward();
  // The reference stays valid only as long as the caller holds the controls it passed in.
  Node& choose(const std::vector<Ref<Node>>& controls);
  void use(Node& control);
  void fumble(bool locked);
  void note(const std::string& action);
  double below(double end) { return std::uniform_real_distribution<double>(0, end)(chance_); }
  Point anywhere();

  World& world_;
  Hand& hand_;
  // The one source of all chance here. Adding a draw or changing the order of draws gives a known
  // seed another course.
  std::mt19937 chance_;
  std::string screen_;
  // When there was last something to do, and when the present screen came up.
  double freeAt_ = now(), arrivedAt_ = now();
  // How often each key was chosen, over the whole run and across screens.
  std::map<std::string, int> tries_;
  std::set<std::string> visited_;
  std::deque<std::string> steps_;
  // The reward with items that the client held at the last step, or null.
  Ref<RewardVO> reward_;
  size_t sentFrom_ = 0;  // since it came
};

void Wanderer::step() {
  // A control that is covered, so that a touch in its middle would miss it, is left out.
  std::vector<Ref<Node>> controls = find::all([](Node& node) { return isControl(node) && find::reachable(node); });
  watch(controls.empty() && !isWatchingMatch() && !hasLesson());
  watchReward();
  // Even with controls at hand, one step in five does something aimless. Without any, fumbling is
  // all that is left, and choose is never called with an empty list.
  if (controls.empty() || below(1) < 0.2)
    fumble(controls.empty());
  else
    use(choose(controls));
  // About a third of the pauses are under 0.2 s, so that touches also land while something is
  // still opening or closing.
  world_.run(below(1) < 0.3 ? below(0.2) : below(1.2));
}

// Both clocks are reset here and measured against their limits. A single step that isn't locked
// starts the first one anew, so only an unbroken lock of over a minute fails.
void Wanderer::watch(bool locked) {
  auto top = the<ModuleManager>().top();
  std::string screen = top ? top->moduleName().stem() : "no screen";
  if (top) visited_.insert(screen);
  // exchange returns the former screen, so the clock starts anew only at a change.
  if (std::exchange(screen_, screen) != screen) arrivedAt_ = now();
  if (!locked) freeAt_ = now();
  if (now() - freeAt_ > longestLockMs) fail("{} stays locked", screen_);
  if (now() - arrivedAt_ > (the<Dynamic>().inMatch ? longestMatchMs : longestStayMs))
    fail("no way leads out of {}", screen_);
}

// The client may forget a match's reward only once he has asked for it, or logs in again.
void Wanderer::watchReward() {
  const auto& sent = world_.standIn().sent;
  Account* account = world_.standIn().playing();
  if (!account) return;
  auto reward = the<CurrentMatch>().rewardVO;
  // A reward without items counts as none, so its disappearance is no loss.
  if (reward && !reward->hasItems()) reward = nullptr;
  // Another reward object means a new reward: only requests sent from now on count as asking for
  // it.
  if (reward && reward != reward_) sentFrom_ = sent.size();
  // True only in the step where a reward has just gone. The exchange stands first so that reward_
  // is brought up to date in every case.
  bool forgotten = std::exchange(reward_, reward) && !reward;
  auto asks = [](const StandIn::Sent& request) {
    return request.command == Cmd::GET_DOUBLE_REWARD || request.command == Cmd::MATCH_FLIPCARD ||
           request.command == Cmd::CMD_LOGIN_TRY;
  };
  // The reward is lost only if the server still holds it for the account and none of the three
  // requests was sent since it came.
  if (forgotten && arena::holdsReward(*account) && std::none_of(sent.begin() + sentFrom_, sent.end(), asks))
    fail("a reward is lost");
}

// The rows of a list have one key, and share its weight. The frame's way back counts for each screen.
Node& Wanderer::choose(const std::vector<Ref<Node>>& controls) {
  std::vector<std::string> keys;
  for (const auto& control : controls)
    keys.push_back(find::describe(*control) + (control->name == "closeBtn" ? screen_ : ""));
  std::vector<double> weights;
  // A key weighs 1 when untried, 1/8 after one try and 1/27 after two. Ten rows with one untried
  // key get 0.1 each, so a long list doesn't crowd out a single button.
  for (const auto& key : keys) weights.push_back(std::pow(1 + tries_[key], -3) / std::ranges::count(keys, key));
  size_t chosen = std::discrete_distribution<size_t>(weights.begin(), weights.end())(chance_);
  tries_[keys[chosen]]++;
  return *controls[chosen];
}

void Wanderer::use(Node& control) {
  static const std::string texts[] = {"demo", "7", "林", "教练 <b>&#1;7", "99999999999", ""};
  Point at = find::middle(control);
  // Found out before the touch, as the touch may change the screen. A text field is never dragged.
  bool isInput = dynamic_cast<TextInput*>(&control), drags = !isInput && below(1) < 0.1;
  // Noted before the touch, so that a failure in it still finds this step in the list.
  note((drags ? "drag " : "tap ") + find::describe(control));
  hand_.touch(at, drags ? anywhere() : at, drags ? 300 : 0);
  if (!isInput) return;
  Engine& engine = world_.client().engine;
  engine.key(Key::end);
  // Goes to the end and deletes backwards, which empties a field of up to 20 characters before the
  // new text is typed.
  for (int i = 0; i < 20; i++) engine.key(Key::backspace);
  engine.type(texts[chance_() % std::size(texts)]);
}

// Swipes move the town and the lists; the rest is what nobody means to do.
void Wanderer::fumble(bool locked) {
  Engine& engine = world_.client().engine;
  Point from = anywhere(), to = anywhere();
  // Of a hundred fumbles about 40 are taps, 45 swipes, 12 touches with two fingers and 3 the back
  // key. When locked, the two fingers take the share of the back key as well.
  double choice = below(1);
  if (choice < 0.4) {
    note(fmt::format("tap at {:.0f} {:.0f}", from.x, from.y));
    hand_.touch(from, from, 0);
  } else if (choice < 0.85) {
    note(fmt::format("swipe from {:.0f} {:.0f}", from.x, from.y));
    hand_.touch(from, to, below(400));
  } else if (choice < 0.97 || locked) {  // the exit question would hide a lock
    note("two fingers");
    // The second finger goes down first and stays at its place while the hand touches elsewhere,
    // so both are down at once.
    engine.touch(1, TouchPhase::began, to);
    world_.frame();
    hand_.touch(from, from, below(400));
    engine.touch(1, TouchPhase::ended, to);
  } else {
    note("key back");
    engine.key(Key::back);
  }
}

void Wanderer::note(const std::string& action) {
  steps_.push_back(fmt::format("{:.1f} s, {}: {}", now() / 1000, screen_, action));
  // Drops the oldest step once there are more than stepsTold.
  if (steps_.size() > stepsTold) steps_.pop_front();
}

Point Wanderer::anywhere() {
  Rect screen = world_.client().engine.stage->bounds();
  // The braces fix the order of the two draws, x before y, so a seed gives the same points
  // everywhere.
  return {below(screen.width), below(screen.height)};
}

// Fails as soon as a step does or the journal has a complaint, and at the end if fewer screens
// were seen than asked for. Without a SCREENS argument the least is 0, which any run reaches.
void wander(Scene& scene, Arguments& arguments) {
  World& world = scene.world();
  double end = now() + arguments.seconds() * 1000;
  Wanderer wanderer(scene, arguments.integer(1));
  size_t least = arguments.integer(0);
  world.journal().tolerate("is NOT processed");  // an answer that comes after its screen has closed
  // An exception on the way is passed on with the last steps added, without which nobody could
  // tell how the wanderer got there.
  try {
    while (now() < end) {
      wanderer.step();
      // Looked at after each step, so the last step told is the one after which the complaint
      // turned up.
      if (!world.journal().complaints().empty()) fail("something went wrong");
    }
  } catch (const std::exception& error) {
    fail("{}, after:{}", error.what(), wanderer.lastSteps());
  }
  const auto& visited = wanderer.visited();
  fmt::print("{} screens: {}\n", visited.size(), fmt::join(visited, " "));
  if (visited.size() < least) fail("it got to {} screens only", visited.size());
}

const Commands wanderCommands{{"wander",
                               "SECONDS [SEED [SCREENS]]: taps, drags and types its way through at least so many "
                               "screens; fails on one that stays "
                               "locked or has no way out",
                               wander}};
}  // namespace
