#pragma once
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <optional>

#include "builder/Drawings.h"

// A model on its way into a file, in glTF's axes: right-handed, y up, front faces counter-clockwise.
namespace models {
using glm::mat4, glm::quat, glm::vec2, glm::vec3, glm::vec4;

constexpr vec3 xAxis{1, 0, 0}, yAxis{0, 1, 0}, zAxis{0, 0, 1};
inline quat turned(vec3 axis, float degrees) { return glm::angleAxis(glm::radians(degrees), axis); }

struct Transform {
  vec3 position{0};
  quat rotation{1, 0, 0, 0};
  float scale = 1;

  vec3 operator*(vec3 point) const { return position + rotation * (point * scale); }
  Transform operator*(const Transform& inner) const {
    return {*this * inner.position, rotation * inner.rotation, scale * inner.scale};
  }
  Transform inverse() const { return {glm::inverse(rotation) * -position / scale, glm::inverse(rotation), 1 / scale}; }
};
using Pose = std::vector<Transform>;  // one for each bone

struct Vertex {
  vec3 position{0};
  vec2 uv{0};
  vec4 color{1};
  vec3 normal{0};
  int bone = 0, otherBone = 0;
  float otherShare = 0;
};

// Triangles of one material.
struct Mesh {
  int material = 0;
  std::vector<Vertex> vertices;
  std::vector<uint16_t> indices;

  // Rows of `columns` vertices. Seen from the front, rows run to the right and follow one another downward.
  static Mesh grid(std::vector<Vertex> vertices, int columns);
  void add(const Mesh& other, const Transform& place = {});
  void turnInsideOut();
  void smoothNormals();  // also across seams, where vertices share their position
};

struct Material {
  std::string name;
  std::optional<Drawing> picture;
  bool shaded = false, blended = false, twoSided = false, repeats = false, trilinear = false, coarse = false;
  int order = 0;
};

struct Node {
  std::string name;
  int parent = -1;  // comes earlier in the list
  Transform transform;
  std::vector<Mesh> meshes;
  bool camera = false, skinned = false;
};

struct Model {
  std::vector<Node> nodes;
  std::vector<Material> materials;
  Pose bind;                 // of the bones, which are the nodes from 1 on, in the space of node 0
  std::vector<Pose> frames;  // of the bones, each in the space of its parent
};

// The mesh as its bones carry it; `moves` leads each bone from its bind pose to the wanted one.
Mesh skinned(Mesh mesh, const Pose& moves);

Bytes glb(const Model& model);
}  // namespace models
