#pragma once
#include "scene3d/Scene.h"

namespace scene3d {

// The surfaces that a scene's camera sees, in the order of drawing. It needs no GPU, and points into the scene.
struct DrawList {
  struct Item {
    const Surface* surface;
    glm::mat4 world;
    float distance;
    bool small;                     // a model that takes less than about a sixth of the screen's height
    size_t firstRow = 0, rows = 0;  // in `boneRows`; none for a rigid surface
  };

  void collect(const Scene& scene);

  glm::mat4 viewProjection;
  std::vector<Item> items;
  std::vector<glm::vec4> boneRows;  // three for each skinning matrix

 private:
  void addNode(const Node& node, const glm::mat4& world);
  void addSurfaces(const Node& node, const glm::mat4& world);
};

}  // namespace scene3d
