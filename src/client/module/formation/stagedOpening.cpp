/*
 * Runs the first opening of the line-up editor on timers counted from one call. Table entries
 * drive the columns, each part moving by itself, while the pitch grows and the players wait for
 * their own moment. From then on it is a chain: the starters' tweens end, the bench's begin, and
 * their end starts the clock's fade and the call of done. The editor and the scope are held by
 * reference, so both must outlive the timers.
 */
#include "module/formation/stagedOpening.h"

#include "display/Tweens.h"

namespace {
struct Entrance {
  const char* name;
  double at;         // seconds from the beginning
  Point from, past;  // relative to its place: where it starts, and how far it overshoots
  double seconds = 0.5;
};
// The players start when the last parts have made their main move: readyBtn at 1.8 + 0.5 and
// formationSettingContianer at 2 + 0.3 both give 2.3 s.
constexpr double pitchAt = 0.5, playersAt = 2.3;
constexpr Point fromLeft{-100, 0}, fromRight{100, 0};
constexpr Entrance leftEntrances[] = {
    {"sprTitle", 0.8, fromLeft},  {"leftImg", 0.8, fromLeft},
    {"btnPower", 1.5, fromLeft},  {"sprPower", 1.5, fromLeft},
    {"sprCombo", 1.5, fromLeft},  {"btnPillar", 1.6, fromLeft},
    {"sprBattle", 1.6, fromLeft}, {"formationSettingContianer", 2, {0, -20}, {0, 5}, 0.3}};
constexpr Entrance rightEntrances[] = {{"rightImg", 1.3, fromRight},
                                       {"imgBlack", 1.4, fromRight},
                                       {"leftTitleSpr", 1.4, fromRight},
                                       {"rightTitleSpr2", 1.5, fromRight},
                                       {"tacticalBtn", 1.6, fromRight, {-10, 0}},
                                       {"readyBtn", 1.8, fromRight, {-10, 0}}};

// It ends with the place and opacity that it has when its time comes.
void enter(const Container& parent, const Entrance& entrance) {
  auto part = parent.child<Node>(entrance.name);
  part->visible = false;
  timers().after(entrance.at * 1000, part->scope(), [&node = *part, entrance] {
    // Read when the timer fires, so a change of layout since the call is respected. For readyBtn
    // with its place at x = 500, the move starts at 600, runs past to 490 and settles at 500 in
    // another 0.2 s.
    Point home{node.x, node.y}, past = home + entrance.past;
    double alpha = std::exchange(node.alpha, 0);
    node.visible = true;
    node.place(home.x + entrance.from.x, home.y + entrance.from.y);
    tween(node.scope(), node, entrance.seconds).move(past.x, past.y).to(&Node::alpha, alpha).onEnd([&node, home] {
      tween(node.scope(), node, 0.2).move(home.x, home.y);
    });
  });
}
}  // namespace

void playStagedOpening(LineupEditor& editor, Scope& scope, std::function<void()> usable, std::function<void()> done) {
  for (const Entrance& entrance : leftEntrances) enter(*editor.left, entrance);
  for (const Entrance& entrance : rightEntrances) enter(*editor.right, entrance);
  for (const auto& token : editor.tokens()) token->visible = false;
  auto title = editor.right->child<Container>("rightTitleSpr2");
  const std::array clock{title->child<Node>("clockImg"), title->child<Node>("timer_label"),
                         title->child<Node>("ready_state")};
  // These lie inside rightTitleSpr2, which comes in at 1.5 s. Transparent, they travel with it
  // unseen until finish fades them in.
  for (const auto& part : clock) part->alpha = 0;

  editor.field->visible = false;
  timers().after(pitchAt * 1000, scope, [&field = *editor.field] {
    field.visible = true;
    field.scale(0.2);
    tween(field.scope(), field, 0.7).scale(1);
  });
  // done comes 0.2 s after the bench and doesn't wait for the clock, whose fade ends at 0.6 + 0.5
  // = 1.1 s.
  auto finish = [&scope, clock, done] {
    timers().after(200, scope, done);
    for (const auto& part : clock) tween(scope, *part, 0.5).delay(0.6).to(&Node::alpha, 1);
  };
  timers().after(playersAt * 1000, scope, [&editor, usable, finish] {
    // Touches are allowed before the players' tweens begin, so the buttons work while the players
    // still come in.
    usable();
    editor.pitch.startTweens([&editor, finish] { editor.bench.startTweens(finish); });
  });
}
