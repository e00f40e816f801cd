/*
 * Turns a scenery element into a mesh: shapeOf picks a builder by the element's name, and the
 * builder takes its measures from the attributes, with defaults for missing ones. Apart from
 * football, the builders list vertices row by row and leave the triangles to Mesh::grid, which is
 * told how many vertices make a row. Light, stripes and wear are worked into the vertex colours
 * here.
 */
#include "builder/models/Shapes.h"

#include <algorithm>

#include "builder/Palette.h"
#include "builder/models/Words.h"

namespace models {
namespace {

using Element = pugi::xml_node;

float numberOf(Element element, const char* attribute, float otherwise = 0) {
  return element.attribute(attribute).as_float(otherwise);
}

// `color` holds for the whole shape, unless `fade` gives its lower edge another.
vec4 colorOf(Element element, bool lowerEdge = false) {
  const char* color = element.attribute("color").as_string("#ffffff");
  // Without `fade` the lower edge falls back on `color`. Red sits above green and blue in the
  // number: 0xff8000 becomes about (1, .5, 0).
  const int rgb = palette::number(lowerEdge ? element.attribute("fade").as_string(color) : color);
  return {vec3(rgb >> 16, rgb >> 8 & 255, rgb & 255) / 255.f, numberOf(element, "alpha", 1)};
}

vec2 direction(float degrees) { return {std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees))}; }

Mesh quad(Element element) {
  // `right` and `up` reach from the centre to the edges, so a `right` of 50 0 0 makes a quad 100
  // wide.
  const vec3 at = pointOf(element, "at"), right = pointOf(element, "right"), up = pointOf(element, "up");
  const auto uv = numbersOf(element, "uv", {0, 0, 1, 1});
  const vec4 upper = colorOf(element), lower = colorOf(element, true);
  return Mesh::grid({{at - right + up, {uv[0], uv[1]}, upper},
                     {at + right + up, {uv[2], uv[1]}, upper},
                     {at - right - up, {uv[0], uv[3]}, lower},
                     {at + right - up, {uv[2], uv[3]}, lower}},
                    2);
}

Mesh tube(Element element) {
  const vec3 from = pointOf(element, "from"), to = pointOf(element, "to"), light{-.3f, .75f, .6f};
  const quat along(yAxis, glm::normalize(to - from));
  const int sides = int(numberOf(element, "sides", 8));
  std::vector<Vertex> vertices;
  for (vec3 end : {to, from}) {
    // One vertex more than there are sides: the last repeats the first and closes the ring.
    for (int i = 0; i <= sides; ++i) {
      const vec2 around = direction(360.f * float(i) / float(sides));
      const vec3 out = along * vec3(around.y, 0, around.x);
      const vec4 lit(vec3(.88f + .16f * glm::dot(out, light)), 1);
      vertices.push_back({end + out * numberOf(element, "radius"), {}, colorOf(element) * lit});
    }
  }
  return Mesh::grid(std::move(vertices), sides + 1);
}

// The picture lies across the strip and never changes along it, so that its mip level follows the width alone.
Mesh chalk(Element element, const std::vector<vec2>& points) {
  const float half = numberOf(element, "width", 8) / 2;
  std::vector<Vertex> vertices;
  for (size_t i = 0; i < points.size(); ++i) {
    // The direction at a point runs from the point before it to the one after, so the pieces on
    // both sides of a bend share one cross edge. At the ends the point itself stands in for the
    // missing neighbour.
    const vec2 ahead = glm::normalize(points[std::min(i + 1, points.size() - 1)] - points[i ? i - 1 : 0]);
    for (float side : {-1.f, 1.f}) {
      const vec2 at = points[i] + vec2(ahead.y, -ahead.x) * side * half;
      vertices.push_back({{at.x, numberOf(element, "y"), at.y}, {.5f + side / 2, .5f}, colorOf(element)});
    }
  }
  return Mesh::grid(std::move(vertices), 2);
}

Mesh line(Element element) {
  const auto from = numbersOf(element, "from", {0, 0}), to = numbersOf(element, "to", {0, 0});
  return chalk(element, {{from[0], from[1]}, {to[0], to[1]}});
}

Mesh arc(Element element) {
  const float from = numberOf(element, "from"), to = numberOf(element, "to", 360);
  // Keeps each step under 6 degrees when `to` is beyond `from`: a full circle gets 360 / 6 + 1 =
  // 61 steps of about 5.9.
  const int steps = int(to - from) / 6 + 1;
  std::vector<vec2> points;
  for (int i = 0; i <= steps; ++i)
    points.push_back(direction(glm::mix(from, to, float(i) / float(steps))) * numberOf(element, "radius"));
  return chalk(element, points);
}

// Each segment is a quad of its own with the picture laid flat on it; one shared mapping would shear in the corners.
Mesh band(Element element) {
  const auto half = numbersOf(element, "around", {0, 0}), v = numbersOf(element, "v", {0, 1});
  const auto upper = numbersOf(element, "upper", {0, 0}), lower = numbersOf(element, "lower", {0, 0});
  const std::vector<float> pace{numberOf(element, "pace", lower[0]), 0};
  constexpr int steps = 5;  // of a corner
  const float tile = numberOf(element, "tile", 100);
  // Walks around a rectangle with rounded corners. A profile is a radius and a height, and
  // `around` gives the centres of the corner arcs. Indices 0 to 5 turn the first corner, 5 to 6 is
  // the straight side to the next, and 24 falls on 0 again, which closes the loop.
  auto pointAt = [&](int index, const std::vector<float>& profile) {
    const int corner = index / (steps + 1) % 4;
    const vec2 centre = glm::sign(direction(float(corner) * 90 + 45)) * vec2(half[0], half[1]);
    const vec2 at = centre + direction(90 * (float(corner) + float(index % (steps + 1)) / float(steps))) * profile[0];
    return vec3(at.x, profile[1], at.y);
  };
  Mesh mesh;
  float u = numberOf(element, "u");
  for (int i = 0; i < 4 * (steps + 1); ++i) {
    std::vector<Vertex> corners;
    const float width = glm::distance(pointAt(i, pace), pointAt(i + 1, pace)) / tile;
    for (bool low : {false, true}) {
      const vec3 left = pointAt(i, low ? lower : upper), right = pointAt(i + 1, low ? lower : upper);
      // The picture advances by the length at the radius `pace`, but each edge spans its own
      // length around the shared `middle`. In a corner with radii of 20 above and 10 below, a step
      // is 6.3 and 3.1 long, so with a tile of 100 the edges cover .063 and .031 of the picture.
      const float middle = u + width / 2, reach = glm::distance(left, right) / tile / 2;
      corners.push_back({left, {middle - reach, v[low]}, colorOf(element, low)});
      corners.push_back({right, {middle + reach, v[low]}, colorOf(element, low)});
    }
    mesh.add(Mesh::grid(std::move(corners), 2));
    u += width;
  }
  return mesh;
}

// Mown in stripes, darker toward its edges, and worn where the keepers stand.
Mesh lawn(Element element) {
  const auto half = numbersOf(element, "half", {0, 0});
  const float stripe = numberOf(element, "stripe"), tile = numberOf(element, "tile"), worn = numberOf(element, "worn");
  const int stripes = int(std::ceil(half[0] / stripe));
  std::vector<Vertex> vertices;
  for (float across : {-1.f, -.62f, -.35f, -.1f, 0.f, .1f, .35f, .62f, 1.f}) {
    for (int i = -stripes; i < stripes; ++i) {
      // Both sides of a stripe carry its own colour; the change to the next one happens in the 3
      // units between them.
      for (float within : {1.5f, stripe - 1.5f}) {
        const vec2 at(float(i) * stripe + within, across * half[1]), out = at / vec2(half[0], half[1]);
        // Taking glm::abs folds both ends of the lawn together, so one distance serves two worn
        // spots. Wear is 1 at the spot and exp(-1), about .37, at 70 from it.
        const float wear = std::exp(-std::pow(glm::distance(glm::abs(at), vec2(worn, 0)) / 70, 2.f));
        const vec3 light = vec3(.9f, 1, 1) * (i & 1 ? .87f : 1.f) * (1 - .17f * glm::dot(out, out));
        vertices.push_back({{at.x, 0, at.y}, at / tile, vec4(light * (1.f + wear * vec3(.25f, -.04f, 0)), 1)});
      }
    }
  }
  return Mesh::grid(std::move(vertices), 4 * stripes);
}

// Its picture is a map by longitude and latitude; longitude 0 faces +z.
Mesh sphere(Element element) {
  const int sides = int(numberOf(element, "sides", 8));
  std::vector<Vertex> vertices;
  for (int row = 0; row <= sides / 2; ++row) {
    for (int column = 0; column <= sides; ++column) {
      // Row 0 is the upper pole, and a `u` of .5 is longitude 0. The last column repeats the first
      // place with a `u` of 1, or the picture would run backwards across the final side. An even
      // `sides` is needed for the last row to reach the lower pole.
      const vec2 uv = vec2(column, row * 2) / float(sides);
      const vec2 around = direction(uv.x * 360 - 180), down = direction(uv.y * 180);
      const vec3 out(around.y * down.y, down.x, around.x * down.y);
      vertices.push_back({out * numberOf(element, "radius"), uv, colorOf(element), out});
    }
  }
  return Mesh::grid(std::move(vertices), sides + 1);
}

// An icosahedron with its corners cut off: twelve dark pentagons and twenty white hexagons.
Mesh football(Element element) {
  std::vector<vec3> corners;
  for (float a : {-1.f, 1.f})
    for (float b : {-1.618f, 1.618f}) corners.insert(corners.end(), {{0, a, b}, {a, b, 0}, {b, 0, a}});
  // The edges are 2 long and the next larger distance between corners is about 3.24, so 2.1
  // separates them.
  auto neighbours = [](vec3 a, vec3 b) { return a != b && glm::distance(a, b) < 2.1f; };
  Mesh mesh;
  // The points need no common scale, since each is pushed out to the radius along its direction:
  // 2a + b stands for the point a third of the way from a to b.
  auto addSlice = [&](vec3 centre, vec3 from, vec3 to, vec4 color) {
    const vec4 seam = color * vec4(.88f, .88f, .9f, 1);
    Mesh slice{.vertices = {{centre, {}, color}, {from, {}, seam}, {(from + to) / 2.f, {}, seam}, {to, {}, seam}},
               .indices = {0, 1, 2, 0, 2, 3}};
    for (Vertex& vertex : slice.vertices) {
      vertex.normal = glm::normalize(vertex.position);
      vertex.position = vertex.normal * numberOf(element, "radius");
    }
    mesh.add(slice);
  };
  for (vec3 a : corners) {
    for (vec3 b : corners) {
      for (vec3 c : corners) {
        // Of the six orders of a face's corners, the sign test keeps the three that wind the same
        // way seen from outside. Each adds a fifth of a pentagon and two sixths of the hexagon, so
        // the three together complete the hexagon.
        if (!neighbours(a, b) || !neighbours(b, c) || !neighbours(c, a) || glm::dot(glm::cross(b, c), a) < 0) continue;
        addSlice(a, 2.f * a + b, 2.f * a + c, colorOf(element));
        addSlice(a + b + c, 2.f * a + c, 2.f * a + b, vec4(1));
        addSlice(a + b + c, 2.f * a + b, 2.f * b + a, vec4(1));
      }
    }
  }
  return mesh;
}

}  // namespace

std::vector<float> numbersOf(pugi::xml_node element, const char* attribute, std::vector<float> otherwise) {
  Words words(element.attribute(attribute).value(), element.attribute("place").value());
  // Without words in the attribute the defaults stay; otherwise each of them is replaced in order.
  if (!words.empty()) std::ranges::generate(otherwise, [&] { return words.number(); });
  return otherwise;
}

vec3 pointOf(pugi::xml_node element, const char* attribute) {
  const auto numbers = numbersOf(element, attribute, {0, 0, 0});
  return {numbers[0], numbers[1], numbers[2]};
}

Mesh shapeOf(pugi::xml_node element) {
  static const std::map<std::string, Mesh (*)(Element)> kinds{{"quad", quad},     {"tube", tube},        {"line", line},
                                                              {"arc", arc},       {"band", band},        {"lawn", lawn},
                                                              {"sphere", sphere}, {"football", football}};
  const auto kind = kinds.find(element.name());
  if (kind == kinds.end())
    throw SourceError(element.attribute("place").value(), "there is no shape '" + std::string(element.name()) + "'");
  return kind->second(element);
}

}  // namespace models
