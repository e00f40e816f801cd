#pragma once
#include <tiny_gltf.h>

#include <span>

#include "base/FormatError.h"
#include "scene3d/Animation.h"

namespace scene3d {

// A parsed glTF file, with the checks that the parser leaves out. All of it throws a FormatError.
class GltfFile {
 public:
  explicit GltfFile(std::span<const uint8_t> file);

  tinygltf::Model model;
  std::vector<int> roots;    // the nodes of its scene
  std::vector<int> parents;  // of each node: -1 for a root

  static void require(bool holds, const char* fault) {
    if (!holds) throw FormatError(std::string("bad model: ") + fault);
  }
  template <class T>
  static const T& at(const std::vector<T>& list, int index) {
    require(index >= 0 && static_cast<size_t>(index) < list.size(), "an index is out of range");
    return list[index];
  }

  std::span<const uint8_t> bytes(int bufferView);
  std::vector<float> numbers(int accessor, int perElement);  // finite; normalised integers as fractions
  int width(int accessor) const;                             // numbers in each element
  Transform transform(int node) const;                       // z negated
  void spend(size_t bytes);  // a small file must not unfold to all memory by naming the same data often

 private:
  void adopt(int node, int parent, int depth);

  size_t spent_ = 0;
};

// From glTF's right-handed space to ours.
inline glm::vec3 mirrored(glm::vec3 v) { return {v.x, v.y, -v.z}; }
glm::quat mirroredRotation(glm::vec4 xyzw);
glm::mat4 mirrored(const glm::mat4& matrix);

}  // namespace scene3d
