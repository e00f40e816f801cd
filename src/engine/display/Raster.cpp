/*
 * Computes pictures on the CPU, one pixel after another. Each shape gives only a function from a
 * point to an alpha; a shared loop samples it at the centres of the pixels and writes RGBA bytes.
 */
#include "display/Raster.h"

namespace {
Pixels drawn(int width, int height, int color, const std::function<double(Point)>& alphaAt) {
  Pixels pixels{width, height, Bytes(size_t(width) * height * 4)};
  uint8_t* out = pixels.rgba.data();
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) {
      double alpha = std::clamp(alphaAt({x + 0.5, y + 0.5}), 0.0, 1.0);
      // The colour is stored multiplied by its alpha: 0xFF8000 at alpha 0.5 becomes 128, 64, 0,
      // 128.
      for (int shift : {16, 8, 0}) *out++ = static_cast<uint8_t>((color >> shift & 0xFF) * alpha + 0.5);
      *out++ = static_cast<uint8_t>(alpha * 255 + 0.5);
    }
  return pixels;
}

double distanceToSegment(Point p, Point from, Point to) {
  Point along = to - from, d = p - from;
  double length = along.x * along.x + along.y * along.y;
  // A segment without length would divide by zero, so its distance is taken to `from`.
  double t = length > 0 ? std::clamp((d.x * along.x + d.y * along.y) / length, 0.0, 1.0) : 0;
  Point off = d - along * t;
  return std::hypot(off.x, off.y);
}
}  // namespace

Pixels raster::roundedRectangle(int width, int height, double radius, int color, double alpha) {
  radius = std::min({radius, width / 2.0, height / 2.0});
  return drawn(width, height, color, [&](Point p) {
    // Both are 0 except near the edges, so only the corners are rounded off, fading over one
    // pixel.
    double dx = std::max({radius - p.x, p.x - (width - radius), 0.0});
    double dy = std::max({radius - p.y, p.y - (height - radius), 0.0});
    return alpha * std::clamp(radius - std::hypot(dx, dy) + 0.5, 0.0, 1.0);
  });
}

Pixels raster::polygon(int width, int height, const std::vector<Point>& corners, int color, double fillAlpha) {
  return drawn(width, height, color, [&](Point p) {
    bool inside = false;
    double nearest = 1e9;
    for (size_t i = 0, last = corners.size() - 1; i < corners.size(); last = i++) {
      Point a = corners[i], b = corners[last];
      // Each edge to the right of the point flips `inside`. A level edge fails the first test, so
      // nothing is divided by zero.
      if ((a.y > p.y) != (b.y > p.y) && p.x < (b.x - a.x) * (p.y - a.y) / (b.y - a.y) + a.x) inside = !inside;
      nearest = std::min(nearest, distanceToSegment(p, a, b));
    }
    return std::max(inside ? fillAlpha : 0.0, 1 - nearest);
  });
}
