/*
 * Stretches a skin over the rings of a loft. Loft::mesh may first refine the rings, then places a
 * row of vertices around each ring at the angles of columnsOf, applies the bumps, works out the
 * picture coordinates and joins the rows with Mesh::grid. Loft::surface answers for a single point
 * with the same ring shape, but without bumps. Angles count from the front, 90 degrees being
 * towards positive x.
 */
#include "builder/models/Loft.h"

#include <algorithm>

namespace models {
namespace {

// A point of a ring, as distances along its side and its front.
vec2 onRing(const Loft::Ring& ring, float degrees, float exponent) {
  // An exponent of 2 gives an ellipse and a higher one a squarer ring: with 4, the .71 at 45
  // degrees becomes .84. Rounding leaves sines and cosines a little off zero, and the root would
  // magnify that, so tiny values are set to 0.
  auto bulge = [&](float value) {
    return std::abs(value) < 1e-5f ? 0 : std::copysign(std::pow(std::abs(value), 2 / exponent), value);
  };
  const float front = bulge(std::cos(glm::radians(degrees)));
  return {bulge(std::sin(glm::radians(degrees))) * ring.radii.x, front * (front > 0 ? ring.radii.y : ring.radii.z)};
}

Loft::Ring between(const Loft::Ring& a, const Loft::Ring& b, float share) {
  Loft::Ring ring{glm::mix(a.centre, b.centre, share), glm::mix(a.radii, b.radii, share)};
  // Up to four bones can meet here, but a vertex carries two, so the two heaviest stay and share
  // the whole. A quarter of the way from a ring on bone 3 to one on bone 4 gives bone 3 with an
  // otherShare of .25.
  std::map<int, float> weights;
  for (auto [from, weight] : {std::pair{&a, 1 - share}, {&b, share}}) {
    weights[from->bone] += weight * (1 - from->otherShare);
    weights[from->otherBone] += weight * from->otherShare;
  }
  std::vector<std::pair<int, float>> heaviest(weights.begin(), weights.end());
  std::ranges::sort(heaviest, std::greater(), &std::pair<int, float>::second);
  ring.bone = ring.otherBone = heaviest[0].first;
  if (heaviest.size() > 1) {
    ring.otherBone = heaviest[1].first;
    ring.otherShare = heaviest[1].second / (heaviest[0].second + heaviest[1].second);
  }
  return ring;
}

// A further ring between each two, rounding the outline. A hem, where it turns back or steps in, stays sharp.
std::vector<Loft::Ring> refined(const std::vector<Loft::Ring>& rings) {
  std::vector<Loft::Ring> all{rings[0]};
  for (size_t i = 1; i < rings.size(); ++i) {
    const Loft::Ring &a = rings[i - 1], &b = rings[i];
    const vec3 step = b.centre - a.centre;
    // The change of the radii in a neighbouring step, scaled to the length of this one. At the
    // ends of the loft both rings are the same, which counts as a hem, so the step's own change is
    // used and nothing is divided by zero.
    auto slope = [&](const Loft::Ring& from, const Loft::Ring& to) {
      const vec3 other = to.centre - from.centre;
      const bool hem = glm::dot(other, step) <= 0 || glm::length(other) < .5f;
      return hem ? b.radii - a.radii : (to.radii - from.radii) * std::min(glm::length(step) / glm::length(other), 1.5f);
    };
    // Short steps get no ring between them.
    if (glm::length(step) > 1.05f) {
      all.push_back(between(a, b, .5f));
      // This is the middle of a Catmull-Rom curve through four rings. Evenly spaced radii of 4, 6,
      // 6 and 4 give 6 + (2 + 2) / 16 = 6.25 between the middle two.
      all.back().radii +=
          (slope(rings[i < 2 ? 0 : i - 2], a) - slope(b, rings[std::min(i + 1, rings.size() - 1)])) / 16.f;
    }
    all.push_back(b);
  }
  return all;
}

// Where the columns of vertices stand, in degrees from the front. Those of a face crowd around the nose.
std::vector<float> columnsOf(const Loft& loft, bool fine) {
  std::vector<float> columns;
  if (loft.face) {
    const std::vector<float> half =
        fine ? std::vector<float>{2, 4, 6.5, 9, 13, 19, 26, 33, 41, 50, 60, 70, 81, 92, 106, 120, 135, 150, 165, 180}
        : loft.sides > 10 ? std::vector<float>{8, 22, 45, 70, 100, 140, 180}
                          : std::vector<float>{35, 80, 130, 180};
    columns = {0};
    // Both 180 and -180 are columns, so the seam lies at the back, with separate picture
    // coordinates on each side.
    for (float degrees : half) columns.insert(columns.end(), {degrees, -degrees});
    std::ranges::sort(columns);
  } else {
    const int sides = fine ? loft.sides * 2 : loft.sides;
    // The last column repeats the place of the first, so that the picture can close around the
    // loft: four sides give -90, 0, 90, 180 and 270.
    for (int i = 0; i <= sides; ++i) columns.push_back(360.f * float(i) / float(sides) - 90);
  }
  return columns;
}

// The face's picture is 24 by 26 cm, projected from the front; the back of the head takes its outer edge.
vec2 onFacePicture(vec3 position, float degrees) {
  // Up to 70 degrees the position counts alone. From 150 on, u stays at 23/24 on one side and 1/24
  // on the other.
  const float behind = glm::smoothstep(70.f, 150.f, std::abs(degrees));
  return {(glm::mix(position.x, std::copysign(11.f, degrees), behind) + 12) / 24, (184 - position.y) / 26};
}

}  // namespace

Mesh Loft::mesh(bool fine) const {
  const std::vector<Ring> all = fine ? refined(rings) : rings;
  const std::vector<float> columns = columnsOf(*this, fine);
  std::vector<float> way;  // down the picture: by height for a flat loft, otherwise along the rings
  for (size_t i = 0; i < all.size(); ++i) {
    const float walked = i ? way.back() + glm::distance(all[i].centre, all[i - 1].centre) : 0;
    // The negative height puts the highest ring at the top of the picture, whichever way the rings
    // run.
    way.push_back(lie == Lie::flat ? -all[i].centre.y : walked);
  }
  const auto [first, last] = std::ranges::minmax(way);

  std::vector<Vertex> vertices;
  for (size_t i = 0; i < all.size(); ++i) {
    const Ring& ring = all[i];
    vec3 side = xAxis;
    // The side of a bent loft stands at right angles to the line between the neighbouring rings,
    // so the skin keeps its width around a bend.
    if (lie == Lie::bent)
      side = glm::normalize(glm::cross(zAxis, all[std::min(i + 1, all.size() - 1)].centre - all[i ? i - 1 : 0].centre));
    for (float degrees : columns) {
      const vec2 offset = onRing(ring, degrees, exponent);
      vec3 at = ring.centre + side * offset.x + (lie == Lie::along ? yAxis : zAxis) * offset.y;
      for (const Bump& bump : bumps) {
        // The absolute x makes one bump serve both sides of the body. Only the front half is
        // moved.
        const vec2 away = vec2(std::abs(at.x), at.y) - vec2(bump.centre);
        // At one reach from its centre a bump still has about 37 percent of its height.
        const vec2 scaled = away / vec2(bump.reach.x, away.y > 0 ? bump.reach.y : bump.reach.z);
        if (offset.y > 0) at.z += bump.centre.z * std::exp(-glm::dot(scaled, scaled));
      }
      // Keeps off the edges of the area, so that filtering does not pick up neighbouring parts of
      // the picture. The rings must not all have the same `way`, as their spread is the divisor.
      const vec2 within = glm::clamp(vec2((degrees + 90) / 360, (way[i] - first) / (last - first)), .012f, .988f);
      const vec2 uv = face ? onFacePicture(at, degrees) : vec2(area) + within * vec2(area.z, area.w);
      vertices.push_back({at, uv, vec4(1), vec3(0), ring.bone, ring.otherBone, ring.otherShare});
    }
  }
  Mesh mesh = Mesh::grid(std::move(vertices), int(columns.size()));
  const vec3 run = all.back().centre - all.front().centre;
  // The triangles of the grid face outward only if the rows run downward, or towards positive z
  // for a loft that lies along it. Otherwise they are turned.
  if (lie == Lie::along ? run.z < 0 : run.y > 0) mesh.turnInsideOut();
  return mesh;
}

// Needs at least two rings, rising in height. With rings at 160, 170 and 180, a height of 172
// mixes the last two with a share of .2. Heights beyond the ends yield the end ring, and the
// returned y is that of the ring.
vec3 Loft::surface(float degrees, float height) const {
  size_t above = 1;
  while (above + 1 < rings.size() && rings[above].centre.y < height) ++above;
  const Ring &a = rings[above - 1], &b = rings[above];
  const Ring ring = between(a, b, glm::clamp((height - a.centre.y) / (b.centre.y - a.centre.y), 0.f, 1.f));
  const vec2 offset = onRing(ring, degrees, exponent);
  return ring.centre + vec3(offset.x, 0, offset.y);
}

}  // namespace models
