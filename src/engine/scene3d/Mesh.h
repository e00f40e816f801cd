#pragma once
#include <glm/gtc/type_precision.hpp>
#include <string>
#include <vector>

#include "base/Ref.h"
#include "base/Value.h"

namespace scene3d {

struct Box {
  glm::vec3 min{1e30f}, max{-1e30f};

  bool empty() const { return min.x > max.x; }
  void include(glm::vec3 point) { min = glm::min(min, point), max = glm::max(max, point); }
  glm::vec3 corner(int index) const { return glm::mix(min, max, glm::bvec3(index & 1, index & 2, index & 4)); }
};

struct Vertex {
  glm::vec3 position{0}, normal{0, 1, 0};
  glm::vec2 uv[2]{};
  glm::u8vec4 color{255};             // premultiplied by its alpha
  glm::u8vec4 bones{0};               // indices into the skeleton
  glm::u8vec4 weights{255, 0, 0, 0};  // heaviest first; they add up to 255
};

// Triangles, counter-clockwise on the screen when seen from the front. It never changes once it is shared.
struct Geometry {
  std::vector<Vertex> vertices;
  std::vector<uint32_t> indices;
  Box bounds;
};

// A PNG or JPEG file, decoded whenever the GPU needs it. One that can't be decoded is drawn as a placeholder.
struct Texture {
  enum class Mipmaps {
    none,
    coarse,  // as `fast`, but otherwise the nearest texel: for noise that fills the screen
    fast,    // trilinear only where that is cheap
    smooth   // always trilinear: for thin lines
  };
  Bytes file;
  Mipmaps mipmaps = Mipmaps::fast;
  bool repeats = false;
};

struct Layer {
  Ref<const Texture> texture;  // null: the layer is left out
  int uvSet = 0;
  glm::vec2 offset{0}, scale{1};  // it samples offset + uv × scale
};

// Layers × colour × vertex colour. Copy it before changing it for one node only: `make<Material>(*material)`.
struct Material {
  std::string name;
  std::vector<Layer> layers;  // the second lies over the first; further ones are ignored
  glm::vec4 color{1};         // premultiplied
  bool shaded = false;        // by a fixed term that follows the camera, as the scene has no lights
  bool blended = false;       // drawn after all that is opaque; writes depth only if shaded
  bool additive = false;      // if blended: adds its light
  bool twoSided = false;
  int order = 0;  // lower ones are drawn first, among the opaque and among the blended
};

struct Surface {
  Ref<const Geometry> geometry;
  Ref<Material> material;
  Ref<const Geometry> distant;  // optional, of a model: takes its place where it looks small and triangles are dear
};

}  // namespace scene3d
