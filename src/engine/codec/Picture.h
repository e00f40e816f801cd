#pragma once
#include <span>

#include "base/Value.h"

struct Pixels {
  int width = 0, height = 0;
  Bytes rgba;  // four bytes a pixel, row by row from the top; colours are multiplied by alpha
};

namespace picture {
// A PNG or JPEG picture of at most 4096 × 4096 pixels. Throws a FormatError for anything else.
Pixels decode(std::span<const uint8_t> file);
Bytes encodePng(const Pixels& pixels);
}  // namespace picture
