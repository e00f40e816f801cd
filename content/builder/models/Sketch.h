#pragma once
#include "builder/models/Model.h"

namespace models {

// Draws meshes without a GPU, for `pack show`. The shading comes close to the game's.
class Sketch {
 public:
  Sketch(int width, int height, vec3 eye, vec3 target, float fieldOfView);

  // Blended meshes must come last. `picture` may be empty.
  void draw(const Mesh& mesh, const Transform& place, const Material& material, const Pixels& picture);
  Pixels pixels() const;

 private:
  void fill(const Vertex& a, const Vertex& b, const Vertex& c, const Material& material, const Pixels& picture);

  int width_, height_;  // in samples
  float focus_;
  Transform view_;
  std::vector<vec4> samples_;  // colour, and 1 / depth
};

}  // namespace models
