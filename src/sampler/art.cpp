/*
 * Draws small pictures in code and hands them over as textures. Shaded ones are painted from back
 * to front with disc(), bordered ones by laying a smaller shape on a larger with over(). Colours
 * come in as 0xRRGGBB, while the pixels hold RGBA with the colour already multiplied by alpha,
 * which disc() produces on empty pixels and over() relies on.
 */
#include "sampler/art.h"

#include "display/Raster.h"

namespace {
// Blends channel by channel. The share is clamped and callers count on that: they pass values
// below 0 or above 1 to get a pure end colour.
int mix(int from, int to, double share) {
  int mixed = 0;
  for (int shift : {16, 8, 0}) {
    double a = from >> shift & 255, b = to >> shift & 255;
    mixed |= static_cast<int>(a + (b - a) * std::clamp(share, 0.0, 1.0)) << shift;
  }
  return mixed;
}

// Puts a disc, or a part of one, over what is there. `color` may differ from pixel to pixel.
template <class Color>
void disc(Pixels& on, Point middle, double radius, Color color, double lowest = 1e9) {
  for (int y = 0; y < on.height; y++)
    for (int x = 0; x < on.width; x++) {
      Point p{x + 0.5, y + 0.5};
      // Softens the edge over one pixel: a pixel whose centre lies on the rim is half covered. The
      // second factor cuts off what lies below `lowest` in the same way.
      double cover = std::clamp(radius - std::hypot(p.x - middle.x, p.y - middle.y) + 0.5, 0.0, 1.0) *
                     std::clamp(lowest - p.y + 0.5, 0.0, 1.0);
      uint8_t* out = &on.rgba[(size_t(y) * on.width + x) * 4];
      int over = color(p);
      for (int i = 0; i < 4; i++) {
        // Alpha moves towards 255 by the same cover as the colour, so an empty pixel half covered
        // by 242 becomes 121 with alpha 128.
        int wanted = i == 3 ? 255 : over >> (16 - 8 * i) & 255;
        out[i] = static_cast<uint8_t>(out[i] + (wanted - out[i]) * cover + 0.5);
      }
    }
}

// `above` must fit inside `below` at the offset. Alpha 255 replaces what is there, 0 leaves it.
void over(Pixels& below, const Pixels& above, int x0, int y0) {
  for (int y = 0; y < above.height; y++)
    for (int x = 0; x < above.width; x++) {
      const uint8_t* in = &above.rgba[(size_t(y) * above.width + x) * 4];
      uint8_t* out = &below.rgba[(size_t(y + y0) * below.width + x + x0) * 4];
      for (int i = 0; i < 4; i++) out[i] = static_cast<uint8_t>(in[i] + out[i] * (255 - in[3]) / 255);
    }
}
}  // namespace

Ref<NineSlice> art::box(double width, double height, int color, int edge, double radius) {
  // The picture is just the corners and a 4 by 4 middle that stretches. Radius 12 gives 28 by 28,
  // with a 24 by 24 shape of radius 10 on top, which leaves a rim of 2. The radius must exceed 2.
  int size = static_cast<int>(radius) * 2 + 4;
  Pixels pixels = raster::roundedRectangle(size, size, radius, edge, 1);
  over(pixels, raster::roundedRectangle(size - 4, size - 4, radius - 2, color, 1), 2, 2);
  auto made = make<NineSlice>(Texture::of(std::move(pixels)), Rect{radius, radius, 4, 4});
  made->setWidth(width);
  made->setHeight(height);
  return made;
}

Ref<Texture> art::ball(int size, int color) {
  Pixels pixels{size, size, Bytes(size_t(size) * size * 4)};
  Point light{size * 0.35, size * 0.3};
  disc(pixels, {size / 2.0, size / 2.0}, size / 2.0 - 1, [&](Point p) {
    double away = std::hypot(p.x - light.x, p.y - light.y) / size;
    return away < 0.3 ? mix(white, color, away / 0.3) : mix(color, night, (away - 0.3) * 0.9);
  });
  return Texture::of(std::move(pixels));
}

Ref<Texture> art::football(int size) {
  Pixels pixels{size, size, Bytes(size_t(size) * size * 4)};
  double radius = size / 2.0 - 1;
  disc(pixels, {size / 2.0, size / 2.0}, radius, [&](Point p) {
    double x = (p.x - size / 2.0) / radius, y = (p.y - size / 2.0) / radius;
    // disc() asks for a colour outside the ball as well, where the difference is negative; max
    // keeps the root defined.
    double z = std::sqrt(std::max(0.0, 1 - x * x - y * y));
    double patch = z;  // how near it is to the middle of a dark patch: one faces us, five lie around it
    for (int i = 0; i < 5; i++) {
      double angle = M_PI * (i * 0.4 - 0.5);
      // A dot product with the axis of an outer patch, which has unit length as 0.894² + 0.447² is
      // about 1. The angles step by 72 degrees from straight up.
      patch = std::max(patch, 0.894 * (x * std::cos(angle) + y * std::sin(angle)) + 0.447 * z);
    }
    double light = std::clamp(0.55 - 0.4 * x - 0.5 * y + 0.5 * z, 0.0, 1.0);
    // Above 0.94 the share is negative and clamps to the dark colour. At size 40 it is white from
    // 0.94 - 1/16 = 0.8775 down; the factor grows with the size, so the border stays about equally
    // soft in pixels.
    return mix(night, mix(0x303848, white, (0.94 - patch) * size * 0.4), 0.4 + 0.6 * light);
  });
  return Texture::of(std::move(pixels));
}

Ref<Texture> art::dot(int size) { return Texture::of(raster::roundedRectangle(size, size, size / 2.0, white, 1)); }

Ref<Texture> art::arrow(int size, int color) {
  double s = size;
  return Texture::of(
      raster::polygon(size, size, {{s * 0.1, s * 0.3}, {s * 0.9, s * 0.3}, {s * 0.5, s * 0.75}}, color, 1));
}

Ref<Texture> art::star(int size, int color) {
  std::vector<Point> corners;
  for (int i = 0; i < 10; i++) {
    double radius = (i % 2 ? 0.22 : 0.49) * size, angle = M_PI * (i / 5.0 - 0.5);
    corners.push_back({size / 2.0 + radius * std::cos(angle), size * 0.53 + radius * std::sin(angle)});
  }
  return Texture::of(raster::polygon(size, size, corners, color, 1));
}

Ref<Texture> art::portrait(int size, int shirt) {
  Pixels pixels = raster::roundedRectangle(size, size, size / 8.0, green, 1);
  Point middle{size / 2.0, size * 0.42};
  disc(
      pixels, {middle.x, size * 1.02}, size * 0.36, [&](Point p) { return mix(shirt, night, p.y / size - 0.6); },
      size * 0.97);
  disc(pixels, middle, size * 0.2, [&](Point p) { return mix(0xF0C8A0, 0xB07850, p.x / size - 0.2); });
  // The hair goes over the face. At size 100 its disc starts at y 16 and is cut at 36, while the
  // face spans 22 to 62, so just a cap remains.
  disc(
      pixels, {middle.x, middle.y - size * 0.05}, size * 0.21, [](Point) { return 0x3A2418; }, middle.y - size * 0.06);
  return Texture::of(std::move(pixels));
}

Ref<Texture> art::tick(int size, bool on, bool round) {
  double radius = round ? size / 2.0 : size / 4.0;
  Pixels pixels = raster::roundedRectangle(size, size, radius, on ? gold : edge, 1);
  over(pixels, raster::roundedRectangle(size - 4, size - 4, radius - 2, night, 1), 2, 2);
  int inner = size / 2, at = (size - inner) / 2;
  if (on) over(pixels, raster::roundedRectangle(inner, inner, round ? inner / 2.0 : inner / 4.0, gold, 1), at, at);
  return Texture::of(std::move(pixels));
}
