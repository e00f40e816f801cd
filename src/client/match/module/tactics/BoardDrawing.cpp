/*
 * Projects the pitch places of a judgement's three stages onto the screen and draws them there as
 * arrows and tips. Each draw starts from empty containers and holds for the camera's position at
 * that moment, so a camera that moves needs a clear and then a new draw. What the tips must avoid
 * gathers in one list: the panels, then the three players, then each tip once it is placed. The
 * order in which tips are added therefore decides which of them gets the better place.
 */
#include "match/module/tactics/BoardDrawing.h"

#include "display/Engine.h"
#include "quick/place.h"
#include "runtime/Layers.h"
#include "scene3d/Scene.h"

namespace match {
namespace {
// Takes the point at ground level, y = 0, so arrows and tips start from the player's feet.
Point onScreen(BoardPoint point) {
  auto seen = Engine::current().scene->project({point.x, 0, point.z});
  return Quick::globalToLocation({seen.x, seen.y});
}

// One of the places around a player, moved onto the screen and beside what is in the way: the one that covers least,
// and then has moved least.
Rect placeForTip(Rect tip, Point feet, const std::vector<Rect>& taken) {
  constexpr Point below{0, 0}, behind{-104, -66}, before{104, -66}, above{0, -170};
  constexpr double gap = 4, belowPreference = 48;  // it rather moves that far than leaves the place below
  Rect best;
  std::pair<double, double> least{INFINITY, 0};  // area covered, distance moved
  for (Point shift : {below, behind, before, above}) {
    // The tip's bounds may not start at its origin, so their offset is added: `wanted` is the top
    // left corner of what is seen.
    Point wanted = feet + shift + Point{tip.x, tip.y};
    auto tryAt = [&](double x, double y) {
      // The clamp needs a tip no larger than the visible screen, as its upper limit must not fall
      // below 0.
      Rect place{std::clamp(x, 0.0, screen().visibleWidth() - tip.width),
                 std::clamp(y, 0.0, screen().visibleHeight() - tip.height), tip.width, tip.height};
      // Pairs compare the covered area first, so distance only decides between equal areas. Below
      // the feet a move of 40 costs 40 - 48 = -8 and beats an unmoved place elsewhere at 0; a move
      // of 50 costs 2 and loses to it.
      std::pair cost{0.0, std::hypot(place.x - wanted.x, place.y - wanted.y) - (shift == below ? belowPreference : 0)};
      for (const Rect& other : taken) cost.first += place.common(other).width * place.common(other).height;
      if (cost < least) best = place, least = cost;
    };
    tryAt(wanted.x, wanted.y);
    // Also tries the spots just beside each obstacle, moving along one axis only and keeping the
    // wanted place on the other.
    for (const Rect& other : taken) {
      for (double x : {other.x - tip.width - gap, other.x + other.width + gap}) tryAt(x, wanted.y);
      for (double y : {other.y - tip.height - gap, other.y + other.height + gap}) tryAt(wanted.x, y);
    }
  }
  return best;
}
}  // namespace

BoardDrawing::BoardDrawing(const Board& board, Ref<LayoutPack> pack, Scope& scope)
    : board_(board),
      pack_(std::move(pack)),
      root_(layers().layerScene->add(make<Container>())),
      arrows_(root_->add(make<Container>())),
      tips_(root_->add(make<Container>())),
      atEnd_(scope, [this] { root_->dispose(); }) {
  root_->scale(screen().minScale);
  root_->touchable = false;
  arrows_->name = "lineContainer";
  tips_->name = "arrowContainer";
}

void BoardDrawing::clear() {
  arrows_->removeAll(true);
  tips_->removeAll(true);
}

void BoardDrawing::draw(const Judgement& judgement, const std::vector<Ref<Node>>& panels) {
  clear();
  const auto& [start, execute, end] = judgement.stages;
  BoardPoints points = board_.places(board_.attacks);
  auto at = [&](const Judgement::Stage& stage) { return onScreen(points[stage.attacker.slot]); };
  // When the same player executes and ends the attack there is one pass instead of two, and no tip
  // of its own for the middle stage.
  bool direct = execute.attacker.slot == end.attacker.slot;
  addArrow(pass, at(start), at(execute));
  if (!direct) addArrow(pass, at(execute), at(end));
  addArrow(shot, at(end), onScreen(board_.places(!board_.attacks).front()));

  std::vector<Rect> taken;
  for (const auto& panel : panels) taken.push_back(panel->boundsIn(*root_));
  // A box for the player himself, from 56 above his feet to 4 below: feet at (300, 400) block x
  // 276 to 324 and y 344 to 404.
  for (const auto& stage : judgement.stages) taken.push_back({at(stage).x - 24, at(stage).y - 56, 48, 60});
  if (!direct || judgement.isLongPass) addTip(startStage, start.verdict, at(start), taken);
  if (!direct) addTip(executeStage, execute.verdict, at(execute), taken);
  // For a long pass the tip at the end player carries the verdict of the execute stage.
  addTip(endStage, (judgement.isLongPass ? execute : end).verdict, at(end), taken);
}

// Each kind comes in three lengths, so that stretching hardly shows. A shot only points at the goal.
void BoardDrawing::addArrow(Arrow kind, Point from, Point to) {
  double length = std::hypot(to.x - from.x, to.y - from.y);
  // Pictures 1 to 3 are passes and 4 to 6 shots, the longest first. A pass of 400 takes 1, one of
  // 300 takes 2 and one of 100 takes 3.
  int picture = (kind == pass ? 1 : 4) + (length > (kind == pass ? 342 : 341) ? 0 : length > 235 ? 1 : 2);
  auto arrow = arrows_->add(pack_->createImage("img_zhanshujiantou_" + std::to_string(picture)));
  Rect size = arrow->bounds();
  arrow->scaleX = (kind == pass ? length : std::min(length, size.width)) / size.width;
  arrow->pivotY = size.height * (kind == pass ? 0.75 : 0.5);
  if (to.x < from.x) arrow->scaleY = -1;  // a pass arches upward either way
  arrow->rotation = std::atan2(to.y - from.y, to.x - from.x);
  arrow->place(from.x, from.y);
}

void BoardDrawing::addTip(AttackStage stage, const Verdict& verdict, Point at, std::vector<Rect>& taken) {
  constexpr const char* attackTips[] = {"进攻起点", "实施路线", "进攻终点"};
  constexpr const char* defendTips[] = {"防守起点", "防守路线", "防守终点"};
  auto tip = pack_->createSprite("spr_matchTactics_tip");
  tip->name = "tipSpr" + std::to_string(stage);
  // The chosen place joins `taken` at once, so that the next tip keeps clear of this one.
  Rect own = tip->bounds(), place = taken.emplace_back(placeForTip(own, at, taken));
  tip->place(place.x - own.x, place.y - own.y);
  auto field = tip->child<TextField>("tipTf");
  field->text = (board_.attacks ? attackTips : defendTips)[stage] + ("\n" + verdict.text(board_.attacks));
  // The colour tells whom the verdict favours, not whether that is good for the coach: the
  // attack's red is the same on both tabs.
  field->format.color = verdict.favoursAttack() ? 0xFF5A4D : 0x7FE3A8;
  field->shrink = true;
  // A nearer one lies over a farther one.
  tips_->add(tip, std::ranges::count_if(tips_->children(), [&](const auto& other) { return other->y <= tip->y; }));
}

}  // namespace match
