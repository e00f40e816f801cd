/*
 * Chooses for each mode a camera place, an aim and the shares of the way to go. The state keeps
 * the mode and its update count, so a new mode can jump into place and then ease.
 */
#include "match/models/cameraRules.h"

#include <algorithm>

namespace match {
namespace {
constexpr float stopX = Const::CAMERA_STOP_X, stopZ = Const::CAMERA_STOP_Z;

// Near the goal lines and the touch lines the camera stays where it is, once it is close enough.
float heldX(vec3 target, vec3 camera) {
  return std::abs(target.x) > stopX && std::abs(target.x - camera.x) < Const::CAMERA_JUMP_X ? camera.x : target.x;
}
float heldZ(vec3 target, vec3 camera, float gap) {
  // The gap is taken off before comparing, since the camera stands that far behind its target.
  return std::abs(target.z) > 500 && std::abs(target.z - gap - camera.z) < 80 ? camera.z : target.z - gap;
}
}  // namespace

CameraStep stepCamera(CameraState& state, int mode, vec3 target, vec3 camera) {
  // A new mode restarts the count, which makes the eased shares 1 for one update.
  if (mode != state.mode) state.mode = mode, state.countNum = 0;
  int count = state.countNum++;
  auto eased = [&](float share) { return count == 0 ? 1 : share; };
  const Follow& follow = state.follow;
  switch (mode) {
    case Const::CAMERA_MODEL_FOLLOW:
      return {
          {std::clamp(target.x, -stopX, stopX), follow.offsetY, std::clamp(target.z, -stopZ, stopZ) - follow.offsetZ},
          eased(follow.positionSmooth),
          {0, 10, 0},
          eased(follow.lookAtSmooth)};
    case Const::CAMERA_MODEL_FAR:
      return {{heldX(target, camera), 90, heldZ(target, camera, 150)}, 0.1f, {0, 10, 0}, 0.01f};
    case Const::CAMERA_MODEL_3:
      return {{heldX(target, camera), 268, -510}, 1, {0, 0, 0}, 1};
    case Const::CAMERA_MODEL_4:
      // The distance shrinks by half a unit an update, from 100 to 70 after 60 updates.
      return {
          {target.x + 10, 16, target.z - std::max(70.f, 100 - count * 0.5f)}, eased(0.2f), {0, 20, 0}, eased(0.001f)};
    case Const::CAMERA_MODEL_FOLLOW_BALL: {
      if (std::abs(target.x) <= 500) {
        state.countNum = count;  // the view from the goal's side still begins with a jump
        return {{target.x, 190, heldZ(target, camera, 300)}, 1, {0, 0, 0}, 0.001f};
      }
      float toGoal = state.goalSide == Const::CAMERA_L ? -1 : 1;
      return {{target.x - toGoal * 300, 280, target.z}, 1, {0, 0, -20}, eased(0.01f), toGoal * 90};
    }
    case Const::CAMERA_MODEL_FOLLOW_PLAYER:
      // The place share stays 0, so the camera only turns.
      return {.aim = {0, 10, 0}, .aimShare = eased(0.001f)};
  }
  return {};
}
}  // namespace match
