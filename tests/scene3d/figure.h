#pragma once
#include <gmock/gmock.h>

#include <fstream>

#include "scene3d/Gltf.h"
#include "scene3d/Scene.h"

// "figure" (scale 0.5) holds the bones "hips" > "head" (10 up) and "ball", and the red triangle "body", whose tip at
// (0, 20, 4) follows the head. In the five frames of "step" the hips move 8 along z and the head turns by 90°.
inline Bytes figureFile() {
  std::ifstream file("codec/samples/good.glb", std::ios::binary);
  return Bytes(std::istreambuf_iterator<char>(file), {});
}

MATCHER_P3(At, x, y, z, "") {
  *result_listener << arg.x << " " << arg.y << " " << arg.z;
  return glm::distance(glm::vec3(arg), glm::vec3(x, y, z)) < 0.01;
}
