/*
 * Rasterizes triangles into samples, four to a pixel, each holding a colour and 1 / depth. The
 * constructor sets the camera and the background; draw moves a mesh into the camera's space,
 * lights its vertices, cuts its triangles at the near plane and hands the pieces to fill, which
 * projects them, tests depth and blends. Calling pixels averages what has been drawn so far.
 */
#include "builder/models/Sketch.h"

namespace models {
namespace {

constexpr int samplesPerSide = 2;
constexpr float nearest = 4;

// In the camera's space.
vec3 lightOn(vec3 normal) {
  const vec3 ambient = glm::mix(vec3(.40f, .42f, .38f), vec3(.62f, .63f, .70f), normal.y / 2 + .5f);
  return ambient + vec3(.58f, .55f, .47f) * std::max(.85f * glm::dot(normal, vec3(-.48f, .66f, .58f)) + .15f, 0.f);
}

vec4 texel(const Pixels& picture, vec2 uv, bool repeats) {
  if (picture.rgba.empty()) return vec4(1);
  const vec2 size(picture.width, picture.height);
  const glm::ivec2 at = glm::clamp((repeats ? glm::fract(uv) : uv) * size, vec2(0), size - 1.f);
  const uint8_t* pixel = &picture.rgba[size_t(at.y * picture.width + at.x) * 4];
  return vec4(pixel[0], pixel[1], pixel[2], pixel[3]) / 255.f;
}

// Twice the signed area, positive for corners that run counterclockwise as seen on screen, where y
// points down.
float area(vec2 a, vec2 b, vec2 c) { return (b.y - a.y) * (c.x - a.x) - (b.x - a.x) * (c.y - a.y); }

}  // namespace

// The camera looks along -z and `fieldOfView` spans the height. `target` must not lie straight
// above or below `eye`, as y is the up direction. A last component of 0 marks a sample as
// endlessly far.
Sketch::Sketch(int width, int height, vec3 eye, vec3 target, float fieldOfView)
    : width_(width * samplesPerSide),
      height_(height * samplesPerSide),
      focus_(float(height_) / 2 / std::tan(glm::radians(fieldOfView / 2))),
      view_(Transform{eye, glm::quatLookAt(glm::normalize(target - eye), yAxis)}.inverse()),
      samples_(size_t(width_ * height_), vec4(.2f, .27f, .38f, 0)) {}

void Sketch::draw(const Mesh& mesh, const Transform& place, const Material& material, const Pixels& picture) {
  Mesh seen;
  seen.add(mesh, view_ * place);
  for (Vertex& vertex : seen.vertices)
    if (material.shaded) vertex.color *= vec4(lightOn(glm::normalize(vertex.normal)), 1);
  for (size_t i = 0; i < seen.indices.size(); i += 3) {
    // Cutting keeps the division by z in fill away from zero. An edge from z -10 to -2 is cut at t
    // = 6 / 8 = .75, where z is -4. A triangle that loses one corner has four points left, hence
    // the fan below.
    std::vector<Vertex> cut;  // what lies beyond the near plane
    for (size_t k = 0; k < 3; ++k) {
      const Vertex &a = seen.vertices[seen.indices[i + k]], &b = seen.vertices[seen.indices[i + (k + 1) % 3]];
      if (a.position.z < -nearest) cut.push_back(a);
      if ((a.position.z < -nearest) == (b.position.z < -nearest)) continue;
      const float t = (-nearest - a.position.z) / (b.position.z - a.position.z);
      cut.push_back({glm::mix(a.position, b.position, t), glm::mix(a.uv, b.uv, t), glm::mix(a.color, b.color, t)});
    }
    for (size_t k = 2; k < cut.size(); ++k) fill(cut[0], cut[k - 1], cut[k], material, picture);
  }
}

void Sketch::fill(const Vertex& a, const Vertex& b, const Vertex& c, const Material& material, const Pixels& picture) {
  const vec2 size(width_, height_);
  const vec3 closeness = -1.f / vec3(a.position.z, b.position.z, c.position.z);
  auto onScreen = [&](const Vertex& v) {
    return size / 2.f + vec2(-v.position.x, v.position.y) * focus_ / v.position.z;
  };
  const vec2 p = onScreen(a), q = onScreen(b), r = onScreen(c);
  const float whole = area(p, q, r);
  if (whole == 0 || (whole < 0 && !material.twoSided)) return;
  // Whole numbers round down, so 1 is added to reach the last column: 3.2 to 7.6 covers samples 3
  // to 7.
  const glm::ivec2 low = glm::clamp(min(min(p, q), r), vec2(0), size),
                   high = glm::clamp(max(max(p, q), r) + 1.f, vec2(0), size);
  for (int y = low.y; y < high.y; ++y) {
    for (int x = low.x; x < high.x; ++x) {
      const vec2 at = vec2(x, y) + .5f;
      // Shares of the area are scaled by 1 / depth to follow the perspective. Halfway on screen
      // between depths 10 and 30, .05 + .017 = .067 means a depth of 15, with weights of .75 and
      // .25.
      vec3 weights = vec3(area(at, q, r), area(p, at, r), area(p, q, at)) / whole * closeness;
      const float close = weights.x + weights.y + weights.z;
      vec4& sample = samples_[size_t(y * width_ + x)];
      // At equal depth the later triangle wins.
      if (weights.x < 0 || weights.y < 0 || weights.z < 0 || close < sample.w) continue;
      weights /= close;
      const vec4 tint = a.color * weights.x + b.color * weights.y + c.color * weights.z;
      const vec4 color = texel(picture, a.uv * weights.x + b.uv * weights.y + c.uv * weights.z, material.repeats) *
                         vec4(vec3(tint) * tint.a, tint.a);
      const vec3 behind = material.blended ? vec3(sample) * (1 - color.a) : vec3(0);
      // Blended meshes without shading leave the depth as it was, so they don't hide what is drawn
      // behind them afterwards.
      sample = {vec3(color) + behind, material.blended && !material.shaded ? sample.w : close};
    }
  }
}

Pixels Sketch::pixels() const {
  Pixels pixels{width_ / samplesPerSide, height_ / samplesPerSide, {}};
  for (int y = 0; y < height_; y += samplesPerSide) {
    for (int x = 0; x < width_; x += samplesPerSide) {
      // Each sample is capped at 1 before the average, so an overbright one counts no more than
      // white.
      vec3 sum(0);
      for (int i = 0; i < samplesPerSide * samplesPerSide; ++i)
        sum += glm::min(vec3(samples_[size_t((y + i / samplesPerSide) * width_ + x + i % samplesPerSide)]), 1.f);
      sum *= 255.f / (samplesPerSide * samplesPerSide);
      for (float channel : {sum.r, sum.g, sum.b, 255.f}) pixels.rgba.push_back(uint8_t(channel));
    }
  }
  return pixels;
}

}  // namespace models
