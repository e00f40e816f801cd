#pragma once
#include "base/Timers.h"
#include "match/models/cameraRules.h"
#include "scene3d/Camera.h"

namespace match {
// Moves the scene's camera by `Dynamic::cameraMode`. Mode 0 leaves it to a scripted scene.
class MatchCamera {
 public:
  explicit MatchCamera(Ref<scene3d::Node> defaultTarget);

  scene3d::Camera& lens;

  void update();
  void cut() { state_.countNum = 0; }  // the next update jumps

  void take(int mode, Ref<scene3d::Node> target = nullptr);
  void takeAt(vec3 position, vec3 direction);
  void giveBack();                  // to the default mode, or to the goal's side during a highlight
  void setGoalCameraDir(int side);  // 0: the highlight is over

  // For so many seconds, or until something else changes it when that is 0.
  void followClosely(double seconds);
  void watchFrom(vec3 position, double seconds);
  void followNormally();

 private:
  void restart(TimerId& timer, double seconds, std::function<void()> call);

  const Follow normal_;
  CameraState state_{normal_};
  bool inHighlight_ = false;
  Ref<scene3d::Node> defaultTarget_, target_;
  TimerId followTimer_ = 0, watchTimer_ = 0;
  Scope scope_;
};
}  // namespace match
