#pragma once
#include "scene3d/Node.h"

namespace scene3d {

// It looks along its z axis; `lookAlong` turns it. A `share` below 1 eases: each call goes that share of the way.
class Camera : public Node {
 public:
  float fieldOfView = 45;  // vertical
  float nearest = 4, farthest = 6000;

  void place(glm::vec3 point, float share = 1) { position = glm::mix(position, point, share); }
  // The way to the point is not normalised, so the same share turns it faster toward a far point.
  void aim(glm::vec3 point, float share = 1) { lookAlong(point - position, share); }
  void aim(const Node& target, glm::vec3 pointOfTarget, float share = 1);

  // Pitch (positive looks down), yaw and roll; roll is applied first and yaw last.
  glm::vec3 angles() const;
  void setAngles(glm::vec3 angles);

  glm::mat4 viewProjection(float aspect) const;  // from the scene to OpenGL's clip space
};

}  // namespace scene3d
