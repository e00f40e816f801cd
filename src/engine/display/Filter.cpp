/*
 * Builds each filter as a new object, so that changing one leaves the others alone.
 */
#include "display/Filter.h"

Ref<Filter> Filter::ofColors(const ColorMatrix& matrix) {
  auto filter = make<Filter>();
  filter->matrix = matrix;
  return filter;
}

Ref<Filter> Filter::gray() {
  // The weights add up to 1, so white stays white and black stays black.
  const double r = 0.3086, g = 0.6094, b = 0.082;
  return ofColors({r, g, b, 0, 0, r, g, b, 0, 0, r, g, b, 0, 0, 0, 0, 0, 1, 0});
}

Ref<Filter> Filter::brightness(double change) {
  // A change of 0.2 adds 51.
  const double add = change * 255;
  return ofColors({1, 0, 0, 0, add, 0, 1, 0, 0, add, 0, 0, 1, 0, add, 0, 0, 0, 1, 0});
}

Ref<Filter> Filter::ofGlow(int color, double alpha, double blur, double strength) {
  auto filter = make<Filter>();
  filter->kind = glow;
  filter->color = color;
  filter->alpha = alpha;
  filter->blur = blur;
  filter->strength = strength;
  return filter;
}
