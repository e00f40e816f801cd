#include "match/module/tactics/BoardStage.h"

#include "display/Engine.h"
#include "display/Tweens.h"
#include "match/models/pitch.h"
#include "runtime/Screen.h"
#include "stage3d/Model3DLoad.h"

namespace match {
namespace {
constexpr double moveSeconds = 0.5;
// The match's field of view would cut off the near wing. Looking further down gives all the gain to that side.
constexpr float boardFieldOfView = 60;
constexpr glm::vec3 boardDirection{0, -0.61f, 0.79f};
constexpr std::array poseFrames{9,   29,  75,  110, 117, 153, 205, 223, 274, 375, 391,
                                395, 416, 430, 438, 452, 458, 498, 504, 536, 1006};

// How far from the screen's middle the board shows things, per unit of depth, with a margin in pixels kept free.
double sidewaysUpTo(double margin) {
  return (screen().visibleWidth() - 2 * margin) / screen().visibleHeight() *
         std::tan(glm::radians(boardFieldOfView / 2));
}
}  // namespace

BoardStage::BoardStage(const Board& board, MatchWindow& window, Scope& scope)
    : board_(board), scope_(scope), pitch_(window.lendPitch(scope)), camera_(Engine::current().scene->camera) {
  pitch_.camera.takeAt({board.isLeft(true) ? -150 : 150, 279.6, -630}, boardDirection);
  camera_->fieldOfView = boardFieldOfView;
  for (bool mine : {true, false})
    for (int slot = 0; slot < teamSize; slot++) {
      Figure& player = pitch_.player(board.objectOf(mine, slot));
      player.pose(poseFrames[static_cast<size_t>(EventLoop::current().random() * poseFrames.size())]);
      player.lookToward({board.isLeft(mine) ? 1 : -1, 0, 0});
    }
  for (int slot = 0; BoardPoint point : board.places(false))
    pitch_.player(board.objectOf(false, slot++)).node->position = {point.x, 0, point.z};
}

// The opponent's forwards follow the coach's back line.
void BoardStage::layOut() {
  for (bool mine : {true, false})
    for (int slot = 0; BoardPoint point : board_.places(mine)) {
      const auto& node = pitch_.player(board_.objectOf(mine, slot++)).node;
      tween(scope_, node, moveSeconds).to(node->position.x, point.x).to(node->position.z, point.z);
    }
}

void BoardStage::ring(const std::optional<Judgement>& judgement) {
  for (const auto& old : std::exchange(rings_, {})) old->detach();
  if (!judgement) return;
  for (const auto& stage : judgement->stages) {
    if (!stage.defended) continue;
    auto ring = rings_.emplace_back(the<Model3DLoad>().getModelItem("fanwei"));
    ring->scale = {4, 1, 4};
    pitch_.player(board_.objectOf(board_.attacks, stage.attacker.slot)).node->add(ring);
  }
}

void BoardStage::showAttack(const Judgement& judgement, std::function<void()> then) {
  constexpr int roomForList = 60;
  const double toList = sidewaysUpTo(280), toRadar = sidewaysUpTo(230), toEdge = sidewaysUpTo(36);
  constexpr int nearWing = -250;  // who is nearer than that may stand behind the radar
  BoardPoints points = board_.places(board_.attacks);
  auto xOf = [&](int stage) { return points[judgement.stages[stage].attacker.slot].x; };
  double x = std::trunc((xOf(startStage) + xOf(endStage)) / 2.0 - roomForList);
  // The attackers stay clear of the list and the radar. The one who decides the bonus wins when not all fit.
  for (int stage : {startStage, endStage, executeStage}) {
    BoardPoint point = points[judgement.stages[stage].attacker.slot];
    double depth = glm::dot(glm::vec3(point.x, 0, point.z) - camera_->position, camera_->forward());
    x = std::min(x, point.x + depth * toList);
    x = std::max(x, point.x - depth * (point.z < nearWing ? toRadar : toEdge));
  }
  tween(scope_, camera_, moveSeconds).to(camera_->position.x, x).onEnd(std::move(then));
}

void BoardStage::stopCamera() { Engine::current().tweens.stop(camera_); }

void BoardStage::pan(double distance) {
  constexpr double farthest = 600;
  if (double x = camera_->position.x + distance; std::abs(x) < farthest) camera_->position.x = x;
}

}  // namespace match
