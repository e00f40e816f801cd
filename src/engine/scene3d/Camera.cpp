/*
 * Converts the camera's rotation to angles and back, and builds the matrix that takes scene points
 * to clip space, with z growing away from the camera.
 */
#include "scene3d/Camera.h"

#include <glm/ext/matrix_clip_space.hpp>

namespace scene3d {

void Camera::aim(const Node& target, glm::vec3 pointOfTarget, float share) {
  aim(target.world() * glm::vec4(pointOfTarget, 1), share);
}

glm::vec3 Camera::angles() const {
  glm::mat3 axes = glm::mat3_cast(rotation);
  glm::vec3 z = axes[2];
  // A z axis of (0, -0.7, 0.7) gives pitch 45, looking down. Straight up or down, yaw and roll
  // can't be told apart.
  return glm::degrees(
      glm::vec3(std::atan2(-z.y, std::hypot(z.x, z.z)), std::atan2(z.x, z.z), std::atan2(axes[0].y, axes[1].y)));
}

void Camera::setAngles(glm::vec3 angles) {
  angles = glm::radians(angles);
  rotation = glm::angleAxis(angles.y, glm::vec3(0, 1, 0)) * glm::angleAxis(angles.x, glm::vec3(1, 0, 0)) *
             glm::angleAxis(angles.z, glm::vec3(0, 0, 1));
}

glm::mat4 Camera::viewProjection(float aspect) const {
  return glm::perspectiveLH_NO(glm::radians(fieldOfView), aspect, nearest, farthest) * glm::inverse(world());
}

}  // namespace scene3d
