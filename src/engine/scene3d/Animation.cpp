/*
 * Computes skeletal poses on plain arrays that the caller provides or owns. A timeline yields a
 * local pose, two poses can be blended, and the result is multiplied down the skeleton into model
 * space. Bones are matched by index throughout, except in `append`, which translates between two
 * skeletons by name.
 */
#include "scene3d/Animation.h"

#include <algorithm>

namespace scene3d {

glm::mat4 Transform::matrix() const {
  glm::mat3 axes = glm::mat3_cast(rotation);
  // Scaling the rotated axes equals position × rotation × scale, without two matrix products.
  return {glm::vec4(axes[0] * scale.x, 0), glm::vec4(axes[1] * scale.y, 0), glm::vec4(axes[2] * scale.z, 0),
          glm::vec4(position, 1)};
}

int Skeleton::find(std::string_view name) const {
  auto found = std::ranges::find(names, name);
  return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

std::span<const Transform> Timeline::pose(int frame) const {
  // Frames outside are held at the ends: of 10 frames, -1 gives frame 0 and 12 gives frame 9.
  return std::span(keys).subspan(std::clamp(frame, 0, frames() - 1) * bones, bones);
}

void append(Timeline& timeline, const Skeleton& skeleton, const Timeline& source, const Skeleton& sourceSkeleton) {
  const int shift = timeline.frames(), added = source.frames();
  // After 30 frames, a label from 0 to 9 becomes 30 to 39. A label of the same name is replaced.
  for (auto& [name, label] : source.labels) timeline.labels[name] = {label.first + shift, label.last + shift};
  timeline.keys.resize((shift + added) * timeline.bones);

  std::vector<int> matches;
  for (const std::string& name : skeleton.names) matches.push_back(sourceSkeleton.find(name));
  // Taken only after the resize, which may move the keys.
  Transform* key = timeline.keys.data() + shift * timeline.bones;
  for (int frame = 0; frame < added; frame++) {
    auto pose = source.pose(frame);
    for (size_t bone = 0; bone < timeline.bones; bone++)
      *key++ = matches[bone] < 0 ? timeline.keys[bone] : pose[matches[bone]];
  }
}

Transform mix(const Transform& from, const Transform& to, float share) {
  // A quaternion and its negative are the same rotation. With a negative dot product `to` is
  // negated, or the bone would turn the long way round.
  float shorterWay = glm::dot(from.rotation, to.rotation) < 0 ? -share : share;
  return {glm::mix(from.position, to.position, share),
          glm::normalize(from.rotation * (1 - share) + to.rotation * shorterWay),
          glm::mix(from.scale, to.scale, share)};
}

void blend(std::span<const Transform> from, std::span<const Transform> to, float share, std::span<Transform> result) {
  // Each bone is read before it is written, so `result` may be one of the inputs.
  for (size_t bone = 0; bone < result.size(); bone++) result[bone] = mix(from[bone], to[bone], share);
}

void localToModel(std::span<const int> parents, std::span<const Transform> local, std::span<glm::mat4> model) {
  // A parent's matrix must be finished before its children use it, hence the order of bones in
  // `Skeleton`.
  for (size_t bone = 0; bone < model.size(); bone++)
    model[bone] = parents[bone] < 0 ? local[bone].matrix() : model[parents[bone]] * local[bone].matrix();
}

}  // namespace scene3d
