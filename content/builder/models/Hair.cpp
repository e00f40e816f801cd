/*
 * Builds hair meshes around the loft named "head". Body::hair lays a grid of rows from the crown
 * to the hairline over the surface of that loft, lifts each vertex outward by the measures of the
 * style, and may add a knot on top. Body::hairStyles makes one node of each style. Vertices are
 * worked out in body space and stored relative to the head's joint.
 */
#include <algorithm>

#include "builder/models/Body.h"

namespace models {
namespace {

constexpr int hairRows = 8;
constexpr vec3 skullCentre{0, 172, 0};
constexpr float widestHeight = 169;  // long hair falls straight down from here

// Degrees from the front, and the height at which the hair ends there.
constexpr vec2 hairline[] = {{0, 176.4f},  {18, 176.4f}, {38, 176.6f},  {58, 174.5f},  {72, 168.6f},
                             {84, 168.8f}, {97, 171.4f}, {115, 166.5f}, {145, 163.4f}, {180, 162.6f}};

// 1 at zero, falling to about .37 at `width` on either side.
float bell(float value, float width) { return std::exp(-value * value / (width * width)); }

// Rings of a ball from the top down, each with the radius of the circle at its height. For a
// radius of 3 the ring at .65 lies 1.95 up and is 2.28 wide.
Mesh knot(float radius) {
  Loft ball{.sides = 7, .area = {0, 0, .5f, .7f}};
  for (float height : {1.f, .65f, 0.f, -.8f})
    ball.rings.push_back({yAxis * height * radius, vec3(std::sqrt(1 - height * height) * radius)});
  return ball.mesh(false);
}

}  // namespace

// A shell over the skull. Its picture runs around the head from the nape, and down from the crown.
Mesh Body::hair(const HairStyle& style) const {
  const auto head = std::ranges::find(lofts_, "head", &Loft::name);
  if (head == lofts_.end()) throw std::runtime_error("hair needs the loft 'head'");
  const float crown = head->rings.back().centre.y;
  const vec3 joint = skeleton_.bones[skeleton_.find("head")].joint;
  // The table covers one side with ten entries, and negative columns mirror it. Columns thus run
  // from -9 to 9, 19 in all, and both ends meet at the nape.
  const int half = int(std::size(hairline)) - 1;
  std::vector<Vertex> vertices;
  for (int row = 0; row < hairRows; ++row) {
    const float down = float(row) / (hairRows - 1);
    for (int column = -half; column <= half; ++column) {
      const vec2 edge = hairline[std::abs(column)];
      const float degrees = column < 0 ? -edge.x : edge.x, front = bell(edge.x, 48);
      // The length counts only from the sides to the back: with a length of 10 the nape ends at
      // 152.6, while the forehead keeps its line.
      const float end = edge.y + style.brow * front - style.length * glm::smoothstep(45.f, 95.f, edge.x);
      // The power crowds the rows near the crown: the first step covers about 4 percent of the
      // way, not 14.
      const float height = glm::mix(crown, end, std::pow(down, 1.7f));
      vec3 at = head->surface(degrees, std::max(height, style.length > 0 ? widestHeight : 0));
      at.y = height;
      if (row == 0) at.x = at.z = 0;
      // A repeatable scatter between -1 and 1. It is zero at the crown and in both end columns,
      // where vertices share a place and would otherwise tear apart.
      const float scatter = row == 0 || std::abs(column) == half ? 0 : std::sin(float(row * 37 + column * 91) * 1.7f);
      const float upper = glm::smoothstep(174.f, 182.f, height);
      float lift = style.thickness + style.top * upper + style.roughness * scatter +
                   style.crest * bell(at.x, 2.6f) * glm::smoothstep(168.f, 178.f, height);
      if (row == hairRows - 1) lift = std::min(lift, style.length > 0 ? 1.1f : .55f);
      const vec3 out = at - skullCentre;
      // Below the centre of the skull the lift is purely sideways, so the hair there is not pushed
      // down.
      at += glm::normalize(vec3(out.x, std::max(out.y, 0.f), out.z)) * lift;
      at += vec3(0, 1, .45f) * style.quiff * front * bell(down - .75f, .24f);
      // Leaves a margin at the picture's edges: u runs from about .011 to .989, v from .03 to .97.
      const vec2 uv(.5f + degrees / 368, .03f + down * .94f);
      vertices.push_back({at - joint, uv, vec4(vec3(1 - .14f * down), 1)});
    }
  }
  Mesh mesh = Mesh::grid(std::move(vertices), 2 * half + 1);
  if (style.knot > 0) mesh.add(knot(style.knot), {vec3(0, crown + style.knot * .7f, -3.5f) - joint});
  // Has to follow the knot, so that its vertices get normals too.
  mesh.smoothNormals();
  return mesh;
}

Model Body::hairStyles() const {
  Model model{.materials = {{.name = "hair", .shaded = true, .blended = true, .twoSided = true, .order = 3}}};
  for (const HairStyle& style : hairStyles_)
    model.nodes.push_back({.name = "mat_" + std::to_string(style.number), .meshes = {hair(style)}});
  return model;
}

}  // namespace models
