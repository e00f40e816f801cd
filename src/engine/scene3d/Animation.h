#pragma once
#include <glm/gtc/quaternion.hpp>
#include <map>
#include <span>
#include <string>
#include <vector>

// The steps of skeletal animation, as jobs on plain arrays with one element a bone:
// timeline → local pose → (blend) → model-space matrices → skinning matrices.
namespace scene3d {

// Applied in this order: scale, rotation, position.
struct Transform {
  glm::vec3 position{0};
  glm::quat rotation{1, 0, 0, 0};
  glm::vec3 scale{1};

  glm::mat4 matrix() const;
};

// A parent comes before its children.
struct Skeleton {
  static constexpr size_t mostBones = 64;  // what the vertex shader has room for

  std::vector<std::string> names;
  std::vector<int> parents;             // -1 for a root
  std::vector<glm::mat4> inverseBinds;  // from the mesh's space to the bone's

  size_t size() const { return names.size(); }
  int find(std::string_view name) const;  // -1 without such a bone
};

struct Label {
  int first = 0, last = 0;  // both are played
};

// A local pose for each key frame, counted from 0. It has at least one frame.
struct Timeline {
  size_t bones = 0;
  std::vector<Transform> keys;  // frame by frame
  std::map<std::string, Label, std::less<>> labels;

  int frames() const { return static_cast<int>(keys.size() / bones); }
  std::span<const Transform> pose(int frame) const;  // the nearest that it has
};

// Adds the frames and labels of `source` after the end of `timeline`. Bones are matched by name; one that the source
// lacks holds its first frame.
void append(Timeline& timeline, const Skeleton& skeleton, const Timeline& source, const Skeleton& sourceSkeleton);

Transform mix(const Transform& from, const Transform& to, float share);
void blend(std::span<const Transform> from, std::span<const Transform> to, float share, std::span<Transform> result);
void localToModel(std::span<const int> parents, std::span<const Transform> local, std::span<glm::mat4> model);

}  // namespace scene3d
