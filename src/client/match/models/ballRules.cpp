/*
 * Moves the ball frame by frame around a touch. touchPath splits the touch into a flight in, a
 * ride with the object and a flight out; stepBall uses up these counts in that order and falls
 * back to the recorded position at a cut or when no flight is left or possible. That fallback
 * clears the ball, so the rest of the touch is dropped.
 */
#include "match/models/ballRules.h"

#include <algorithm>

namespace match {
namespace {
constexpr float longestBallStep = 20, ballRadius = Const::BALL_RADIUS;

BallStep followData(BallInfo& ball, const MatchDataInfo& data, int frame) {
  ball = {};
  vec3 position = toScene(data.getFrameInfoByFrame(frame)->ball());
  if (position.y <= ballRadius) position.y = std::max(position.y + ballRadius, ballRadius);
  return {position};
}

bool planFlight(BallInfo& ball, const MatchDataInfo& data, int frame, vec3 from) {
  bool inward = ball.flyIn > 0;
  int frames = inward ? ball.flyIn : ball.flyOut;
  // With frame 100 and 4 steps, type 1 flies out to the ball of frame 103, the others to that of
  // frame 104.
  auto target = data.getFrameInfoByFrame(frame + frames - (!inward && ball.touchType == 1));
  if (!target || (ball.touchType == 3 && !data.getFrameInfoByFrame(frame + frames + ball.ride))) return false;
  vec3 to = inward ? toScene(target->FrameDataArray[ball.objId]) + ball.reach : toScene(target->ball());
  ball.step = (to - from) / static_cast<float>(frames);
  // Height isn't limited. Along X or Z, 40 units in 4 frames is 10 a step and is flown; 100 units
  // is 25 and is refused.
  return ball.planned = std::abs(ball.step.x) <= longestBallStep && std::abs(ball.step.z) <= longestBallStep;
}
}  // namespace

BallInfo touchPath(const ActionConfig& row, int object, vec3 reach, bool keeps) {
  BallInfo ball{.objId = object, .reach = reach, .touchType = row.touchType, .sound = row.sound};
  switch (row.touchType) {
    case 1:
      ball.flyIn = row.beforeFrame, ball.flyOut = row.afterAddFrame;
      break;
    case 2:
      ball.ride = row.beforeFrame, ball.flyOut = row.afterAddFrame;
      break;
    case 3:
      ball.flyIn = keeps ? 0 : row.beforeFrame, ball.ride = keeps ? row.total : row.afterAddFrame;
      break;
    case 4:
      ball.flyIn = row.beforeFrame, ball.ride = row.middleFrame, ball.flyOut = row.afterAddFrame;
  }
  return ball;
}

BallStep stepBall(BallInfo& ball, const MatchDataInfo& data, int frame, vec3 position) {
  if (beginsCut(data, frame)) return followData(ball, data, frame);
  bool soundsAtRelease = ball.touchType == 2 || ball.touchType == 4;
  if (ball.flyIn <= 0 && ball.ride > 0) {
    ball.ride--;
    return {position, ball.objId, ball.ride == 0 && soundsAtRelease ? ball.sound : 0};
  }
  bool inward = ball.flyIn > 0;
  int& left = inward ? ball.flyIn : ball.flyOut;
  if (left <= 0 || (!ball.planned && !planFlight(ball, data, frame, position))) return followData(ball, data, frame);
  position += ball.step;
  position.y = std::max(position.y, ballRadius);
  // A step holds for one flight; clearing the flag at its end makes the flight out plan its own.
  ball.planned = --left > 0;
  return {position, 0, left == 0 && inward && !soundsAtRelease ? ball.sound : 0};
}
}  // namespace match
