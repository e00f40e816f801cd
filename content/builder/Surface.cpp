/*
 * Owns a cairo image surface with its context and converts between cairo's pixels and the R, G, B,
 * A bytes of Pixels. Both directions go row by row, because cairo may make its rows longer than
 * the width needs. Flushing before the bytes are touched and marking them dirty after writing
 * keeps cairo's own view in step.
 */
#include "builder/Surface.h"

#include <cstring>
#include <stdexcept>

namespace {
// cairo keeps a pixel as one number, 0xAARRGGBB.
void toCairo(const uint8_t* from, uint8_t* to, int count) {
  for (int i = 0; i < count; ++i, from += 4, to += 4) {
    // Red 1, green 2, blue 3 and alpha 255 become 0xFF010203. Colours aren't multiplied by alpha
    // here, though cairo takes them as already multiplied.
    uint32_t pixel = uint32_t(from[3]) << 24 | uint32_t(from[0]) << 16 | uint32_t(from[1]) << 8 | from[2];
    std::memcpy(to, &pixel, 4);
  }
}
void fromCairo(const uint8_t* from, uint8_t* to, int count) {
  for (int i = 0; i < count; ++i, from += 4, to += 4) {
    uint32_t pixel;
    std::memcpy(&pixel, from, 4);
    to[0] = uint8_t(pixel >> 16), to[1] = uint8_t(pixel >> 8), to[2] = uint8_t(pixel), to[3] = uint8_t(pixel >> 24);
  }
}
}  // namespace

Surface::Surface(int width, int height)
    : surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)), cairo_(cairo_create(surface_)) {
  // cairo_create passes on an error of the surface, so this one check covers both.
  if (cairo_status(cairo_) != CAIRO_STATUS_SUCCESS) throw std::runtime_error("no picture of that size");
}

Surface::Surface(const Pixels& pixels) : Surface(pixels.width, pixels.height) {
  cairo_surface_flush(surface_);
  for (int y = 0; y < pixels.height; ++y) {
    toCairo(&pixels.rgba[size_t(y) * pixels.width * 4],
            cairo_image_surface_get_data(surface_) + size_t(y) * cairo_image_surface_get_stride(surface_),
            pixels.width);
  }
  cairo_surface_mark_dirty(surface_);
}

Surface::~Surface() {
  cairo_destroy(cairo_);
  cairo_surface_destroy(surface_);
}

Pixels Surface::pixels() const {
  cairo_surface_flush(surface_);
  Pixels result{cairo_image_surface_get_width(surface_), cairo_image_surface_get_height(surface_), {}};
  result.rgba.resize(size_t(result.width) * result.height * 4);
  for (int y = 0; y < result.height; ++y) {
    fromCairo(cairo_image_surface_get_data(surface_) + size_t(y) * cairo_image_surface_get_stride(surface_),
              &result.rgba[size_t(y) * result.width * 4], result.width);
  }
  return result;
}
