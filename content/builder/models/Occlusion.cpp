#include <algorithm>
#include <array>

#include "builder/models/Body.h"

namespace models {
namespace {

constexpr int occlusionRays = 32;
constexpr float occlusionReach = 16;  // cm

// A triangle as seen from the start of the rays.
struct Obstacle {
  std::array<vec3, 3> edges;  // normals of the planes through the start and each edge
  vec3 normal;
  float height;  // of the start above the triangle, times the normal's length

  bool stops(vec3 ray) const {
    return glm::dot(ray, edges[0]) <= 0 && glm::dot(ray, edges[1]) <= 0 && glm::dot(ray, edges[2]) <= 0 &&
           height < -glm::dot(ray, normal) * occlusionReach;
  }
};

// Back faces are left out: a limb within its garment would otherwise be black where it comes out.
std::vector<Obstacle> obstaclesAround(vec3 start, const std::vector<Mesh>& meshes) {
  std::vector<Obstacle> obstacles;
  for (const Mesh& mesh : meshes) {
    for (size_t i = 0; i < mesh.indices.size(); i += 3) {
      auto corner = [&](size_t k) { return mesh.vertices[mesh.indices[i + k]].position - start; };
      const vec3 a = corner(0);
      if (glm::dot(a, a) > 2 * occlusionReach * occlusionReach) continue;
      const vec3 b = corner(1), c = corner(2), normal = glm::cross(b - a, c - a);
      if (const float height = -glm::dot(a, normal); height > 1e-4f)
        obstacles.push_back({{glm::cross(a, b), glm::cross(b, c), glm::cross(c, a)}, normal, height});
    }
  }
  return obstacles;
}

}  // namespace

void bakeOcclusion(std::vector<Mesh>& meshes) {
  for (Mesh& mesh : meshes) {
    for (Vertex& vertex : mesh.vertices) {
      const auto obstacles = obstaclesAround(vertex.position + vertex.normal * .25f, meshes);
      const quat outward(zAxis, vertex.normal);
      int stopped = 0;
      for (int i = 0; i < occlusionRays; ++i) {  // a spiral over the half sphere, denser toward the normal
        const float out = std::sqrt((float(i) + .5f) / occlusionRays), angle = float(i) * 2.39996f;
        const vec3 ray = outward * vec3(out * std::cos(angle), out * std::sin(angle), std::sqrt(1 - out * out));
        stopped += std::ranges::any_of(obstacles, [&](const Obstacle& obstacle) { return obstacle.stops(ray); });
      }
      const float shade = std::min(.7f * float(stopped) / occlusionRays, .45f);
      vertex.color = vec4(1.f - shade * vec3(.9f, 1, 1.02f), 1);
    }
  }
}

}  // namespace models
