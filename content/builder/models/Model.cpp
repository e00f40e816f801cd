/*
 * Basic work on triangle meshes: making them from rows of vertices, joining them, turning them,
 * giving them normals and posing them by bones. Normals come from the triangles' winding, so any
 * turning has to come before smoothNormals.
 */
#include "builder/models/Model.h"

#include <array>

namespace models {

Mesh Mesh::grid(std::vector<Vertex> vertices, int columns) {
  Mesh mesh{.vertices = std::move(vertices)};
  for (int i = 0; i + columns < int(mesh.vertices.size()); ++i) {
    // The last vertex of a row has no neighbour to its right. With three columns, vertex 0 yields
    // the triangles 0, 3, 1 and 1, 3, 4.
    if (i % columns == columns - 1) continue;
    for (int corner : {0, columns, 1, 1, columns, columns + 1}) mesh.indices.push_back(uint16_t(i + corner));
  }
  return mesh;
}

void Mesh::add(const Mesh& other, const Transform& place) {
  // Checked before anything changes. The highest index is thus 65534, as glTF reserves 65535.
  if (vertices.size() + other.vertices.size() > UINT16_MAX) throw std::runtime_error("a mesh has too many vertices");
  // The indices go first, because their offset is the number of vertices before the new ones
  // arrive.
  for (uint16_t index : other.indices) indices.push_back(uint16_t(index + vertices.size()));
  for (Vertex vertex : other.vertices) {
    vertex.position = place * vertex.position;
    vertex.normal = place.rotation * vertex.normal;
    vertices.push_back(vertex);
  }
}

void Mesh::turnInsideOut() {
  for (size_t i = 0; i < indices.size(); i += 3) std::swap(indices[i], indices[i + 1]);
}

void Mesh::smoothNormals() {
  std::map<std::array<long, 3>, vec3> sums;
  auto sum = [&](vec3 at) -> vec3& {
    // Rounding to steps of 1/97 lets vertices at practically the same place share one sum.
    return sums.try_emplace({std::lround(at.x * 97), std::lround(at.y * 97), std::lround(at.z * 97)}, 0).first->second;
  };
  for (size_t i = 0; i < indices.size(); i += 3) {
    const vec3 a = vertices[indices[i]].position, b = vertices[indices[i + 1]].position,
               c = vertices[indices[i + 2]].position;
    // The cross product is left at its length, so larger triangles weigh more.
    for (vec3 corner : {a, b, c}) sum(corner) += glm::cross(b - a, c - a);
  }
  // The tiny upward part keeps a sum of zero from being normalized to NaN.
  for (Vertex& vertex : vertices) vertex.normal = glm::normalize(sum(vertex.position) + yAxis * 1e-6f);
}

Mesh skinned(Mesh mesh, const Pose& moves) {
  for (Vertex& vertex : mesh.vertices) {
    // Both bones are looked up even when otherShare is 0, so `moves` must cover them both.
    const Transform &first = moves[vertex.bone], &other = moves[vertex.otherBone];
    vertex.position = glm::mix(first * vertex.position, other * vertex.position, vertex.otherShare);
    vertex.normal = glm::mix(first.rotation * vertex.normal, other.rotation * vertex.normal, vertex.otherShare);
  }
  return mesh;
}

}  // namespace models
