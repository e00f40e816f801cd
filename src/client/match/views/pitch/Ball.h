#pragma once
#include "match/models/ballRules.h"
#include "scene3d/Node.h"

namespace match {
// The ball in the 3D scene, and its shadow.
class Ball {
 public:
  Ball(Ref<scene3d::Node> node, Ref<scene3d::Node> shadow) : node(std::move(node)), shadow(std::move(shadow)) {}

  const Ref<scene3d::Node> node, shadow;
  BallInfo path;

  void playFrame(const MatchDataInfo& data, int frame);  // it and the one after it must be there
  void place(vec3 position);
  void release() { path = {}, carrier_ = 0; }  // it follows the data again
  int carrier() const { return carrier_; }     // the player on whose bone it rides; 0 nobody

 private:
  int carrier_ = 0;
};
}  // namespace match
