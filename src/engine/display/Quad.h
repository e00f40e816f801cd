#pragma once
#include <array>

#include "display/Node.h"

// A plain rectangle. One with alpha 0 is not seen, but still touched.
class Quad : public Node {
 public:
  Quad(double width = 0, double height = 0, int color = 0xFFFFFF) : width_(width), height_(height) { setColor(color); }

  std::array<int, 4> colors;  // top left, top right, bottom left, bottom right
  std::array<double, 4> alphas{1, 1, 1, 1};
  void setColor(int color) { colors.fill(color); }

  void setWidth(double width) override { width_ = width; }
  void setHeight(double height) override { height_ = height; }
  Rect bounds() const override { return {0, 0, width_, height_}; }
  void draw(Painter& painter) const override;

 private:
  double width_, height_;
};
