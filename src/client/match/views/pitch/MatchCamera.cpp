/*
 * Moves the camera on each update() from the shared mode, the node it follows and state_. The
 * other methods change the mode through take(), which falls back to the default target when given
 * none. Timed views end through restart(), which replaces the call still pending on the same
 * timer.
 */
#include "match/views/pitch/MatchCamera.h"

#include "display/Engine.h"
#include "model/Dynamic.h"
#include "scene3d/Scene.h"

namespace match {
MatchCamera::MatchCamera(Ref<scene3d::Node> defaultTarget)
    : lens(*Engine::current().scene->camera),
      normal_(the<Dynamic>().isLargeMemory ? Follow() : smallDeviceFollow),
      defaultTarget_(std::move(defaultTarget)) {
  takeAt({0, 50, -50}, {0, -1, 1});
}

void MatchCamera::update() {
  vec3 target = (target_ ? target_ : defaultTarget_)->position;
  CameraStep step = stepCamera(state_, the<Dynamic>().cameraMode, target, lens.position);
  // With an aimShare of 0 the lens stays where it is, for example where takeAt() put it.
  if (step.aimShare == 0) return;
  lens.place(step.position, step.placeShare);
  lens.aim(target + step.aim, step.aimShare);
  vec3 angles = lens.angles();
  // Roll is held at 0, so the horizon stays level.
  lens.setAngles({angles.x, step.yaw.value_or(angles.y), 0});
}

void MatchCamera::take(int mode, Ref<scene3d::Node> target) {
  the<Dynamic>().cameraMode = mode;
  target_ = std::move(target);
}

void MatchCamera::takeAt(vec3 position, vec3 direction) {
  take(Const::CAMERA_MODEL_NORMAL);
  lens.position = position;
  lens.lookAlong(direction);
}

void MatchCamera::giveBack() {
  take(inHighlight_ ? Const::CAMERA_MODEL_FOLLOW_BALL : the<Dynamic>().defaultCameraMode);
}

void MatchCamera::setGoalCameraDir(int side) {
  // This is set first, because giveBack() chooses the mode by it.
  inHighlight_ = side != 0;
  state_.goalSide = side;
  giveBack();
}

void MatchCamera::followClosely(double seconds) {
  state_.follow = {100, 70, 0.15f, normal_.lookAtSmooth};
  // followNormally() uses the same timer, so a new close view also cancels the easing out of an
  // earlier one.
  restart(followTimer_, seconds, [this] { followNormally(); });
}

void MatchCamera::followNormally() {
  state_.follow = normal_;
  state_.follow.positionSmooth = 0.08f;  // it draws back gently
  restart(followTimer_, 1, [this] { state_.follow = normal_; });
}

void MatchCamera::watchFrom(vec3 position, double seconds) {
  take(Const::CAMERA_MODEL_FOLLOW_PLAYER);
  lens.position = position;
  cut();
  restart(watchTimer_, seconds, [this] {
    // If the mode has changed in the meantime, the camera stays with whoever took it.
    if (the<Dynamic>().cameraMode == Const::CAMERA_MODEL_FOLLOW_PLAYER) giveBack();
  });
}

void MatchCamera::restart(TimerId& timer, double seconds, std::function<void()> call) {
  timers().cancel(timer);
  // With 0 seconds the old timer is only cancelled and no end is set.
  if (seconds > 0) timer = timers().after(seconds * 1000, scope_, std::move(call));
}
}  // namespace match
