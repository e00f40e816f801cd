#pragma once
#include <optional>

#include "match/models/pitch.h"

// Where the match's camera goes in one update, for each of Const::CAMERA_MODEL_….
namespace match {
// How the follow camera sits behind its target.
struct Follow {
  float offsetZ = 250, offsetY = 150;
  float positionSmooth = 0.15f, lookAtSmooth = 0.0001f;
};
constexpr Follow smallDeviceFollow{200, 110, 0.1f, 0.001f};

struct CameraState {
  Follow follow;
  int goalSide = Const::CAMERA_L;  // of a highlight
  int mode = 0;                    // of the last update
  int countNum = 0;                // updates since the mode began or the data made a cut; the first one jumps
};

// A share of 1 goes all the way at once, and one of 0 stays.
struct CameraStep {
  vec3 position{0};
  float placeShare = 0;
  vec3 aim{0};  // from the target
  float aimShare = 0;
  std::optional<float> yaw;  // degrees; overrides the aim's
};

CameraStep stepCamera(CameraState& state, int mode, vec3 target, vec3 camera);
}  // namespace match
