/*
 * Sets up the globe with its backdrop and, on each update, turns it until the marked point is near
 * the front. runDiqiu() sets the mark and starts the turn, which turnOn() carries on frame by
 * frame. speed_ has a value only during such a turn, and marked_ is then set.
 */
#include "module/worldServer/World3DView.h"

#include "stage3d/screenBlack.h"
#include "utils/Log.h"

namespace {
const glm::vec3 centre{60, 3, -204}, front{30, 3, -304};
constexpr float horizon = -224;  // z
constexpr float tilt = 14;       // degrees toward the viewer: most servers lie far in the north
constexpr float acceleration = 0.1, nearEnough = 5;

float longitude(glm::vec3 point) { return glm::degrees(std::atan2(point.x - centre.x, point.z - centre.z)); }
}  // namespace

void World3DView::open2dWin() {
  globe()->position = centre;
  globe()->rotateWorldX(-tilt);
  add(globe());
  addBackdrop("beijing");
  onUpdate(scope(), [this] { turnOn(); });
  showCameraBlack();
  Quick::logs("全部准备完成 进入世界2d界面", Log::system);
  Showroom::open2dWin();
}

void World3DView::runDiqiu(const std::string& pointId) {
  marked_ = pointId.empty() ? nullptr : globe()->find(pointId);
  speed_ = marked_ ? std::optional(0.f) : std::nullopt;
}

void World3DView::turnOn() {
  if (!speed_) return;
  // The remainder gives the shorter way round: 350 degrees become -10. The speed then grows by 0.1
  // a frame, and the clamp keeps a step from passing the goal.
  float left = std::remainder(longitude(front) - longitude(marked_->worldPosition()), 360.f);
  *speed_ += acceleration;
  float step = std::clamp(left, -*speed_, *speed_);
  turn(step);
  if (std::abs(left - step) < nearEnough) speed_.reset();
}

std::optional<Point> World3DView::markedPlace() const {
  if (!marked_ || marked_->worldPosition().z >= horizon) return {};
  return onStage(marked_->worldPosition());
}

Rect World3DView::outline() {
  auto sphere = globe()->find("pSphere1");
  return sphere ? onStage(*sphere) : Rect{};
}
