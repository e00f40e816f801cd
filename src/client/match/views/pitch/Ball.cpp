/*
 * Moves the ball by the match data unless a player carries it, and rolls it along its way.
 */
#include "match/views/pitch/Ball.h"

#include "load/SoundUtil.h"

namespace match {
void Ball::playFrame(const MatchDataInfo& data, int frame) {
  BallStep step = stepBall(path, data, frame, node->position);
  if (step.sound) the<SoundUtil>().playEffect(step.sound);
  carrier_ = step.carrier;
  if (carrier_) return;
  place(step.position);
  constexpr float degreesPerUnit = 10;
  // The ball turns 10 degrees for each unit it moves: 0.5 along x gives -5 about the Z axis.
  vec3 roll = toScene(data.getFrameInfoByFrame(frame + 1)->ball()) - toScene(data.getFrameInfoByFrame(frame)->ball());
  node->rotateWorldZ(-roll.x * degreesPerUnit);
  node->rotateWorldX(roll.z * degreesPerUnit);
}

void Ball::place(vec3 position) {
  // A height below the radius is raised to it, so the ball rests on the grass instead of sinking
  // in.
  node->position = {position.x, std::max<float>(position.y, Const::BALL_RADIUS), position.z};
  shadow->position.x = position.x - 1;
  shadow->position.z = position.z;
}
}  // namespace match
