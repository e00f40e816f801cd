#pragma once
#include <vector>

#include "codec/Picture.h"
#include "display/Geometry.h"

// The two shapes that screens draw by themselves.
namespace raster {
Pixels roundedRectangle(int width, int height, double radius, int color, double alpha);
// Filled at `fillAlpha` with an outline of one pixel; what lies outside the picture is cut off.
Pixels polygon(int width, int height, const std::vector<Point>& corners, int color, double fillAlpha = 0.4);
}  // namespace raster
