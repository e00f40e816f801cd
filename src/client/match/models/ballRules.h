#pragma once
#include "match/models/pitch.h"
#include "model/table/ActionConfig.h"

// The ball follows the data, but around a touch it takes a path of its own, so that it meets the animated player: it
// flies to where he will touch it, may ride on his ball bone, and flies back to the data. The row's `touchType` says
// which of the three there are: 1 in and out, 2 ride and out, 3 in and ride, 4 all.
namespace match {
struct BallInfo {
  int flyIn = 0, ride = 0, flyOut = 0;  // frames left of each phase; none: it follows the data
  int objId = 0;                        // who touches it
  vec3 reach{0};                        // from his feet to the point of the touch
  int touchType = 0, sound = 0;
  bool planned = false;  // the step of the flight under way is known
  vec3 step{0};
};

struct BallStep {
  vec3 position{0};  // unless it is carried
  int carrier = 0;   // the player on whose bone it rides
  int sound = 0;     // of a touch in this frame
};

// `keeps`: the action is over, and the ball stays in his hands for its length once more.
BallInfo touchPath(const ActionConfig& row, int object, vec3 reach, bool keeps = false);

// `frame` must be there. A path is given up when its target isn't parsed yet or lies too far for a smooth flight.
BallStep stepBall(BallInfo& ball, const MatchDataInfo& data, int frame, vec3 position);
}  // namespace match
