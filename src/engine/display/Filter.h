#pragma once
#include <array>

#include "base/Ref.h"

// A look put over a node and all that is in it. A node has one at a time.
struct Filter {
  // Rows for red, green, blue and alpha; the fifth column is added, in units of 0 to 255.
  using ColorMatrix = std::array<double, 20>;

  enum Kind { colors, glow } kind = colors;
  ColorMatrix matrix{};
  int color = 0;
  double alpha = 1, blur = 0, strength = 1;

  bool operator==(const Filter&) const = default;

  static Ref<Filter> ofColors(const ColorMatrix& matrix);
  static Ref<Filter> gray();
  static Ref<Filter> brightness(double change);  // −1 to 1
  static Ref<Filter> ofGlow(int color, double alpha = 1, double blur = 4, double strength = 1);
  static Ref<Filter> label() { return ofGlow(0, 1, 6, 6); }  // the dark rim that keeps a text readable on a picture
};
