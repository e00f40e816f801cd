#pragma once
#include "display/Node.h"
#include "display/Texture.h"

// A picture whose corners keep their size while it is stretched.
class NineSlice : public Node {
 public:
  NineSlice() = default;
  NineSlice(Ref<Texture> texture, const Rect& center, double textureScale = 1);

  void setTexture(Ref<Texture> texture, const Rect& center);  // the size stays
  void setWidth(double width) override { width_ = width; }
  void setHeight(double height) override { height_ = height; }
  const Ref<Texture>& texture() const { return texture_; }
  const Rect& center() const { return center_; }
  int color = 0xFFFFFF;

  Rect bounds() const override { return {0, 0, width_, height_}; }
  void draw(Painter& painter) const override;

 private:
  Ref<Texture> texture_;
  Rect center_;  // in pixels of the texture
  double textureScale_ = 1, width_ = 0, height_ = 0;
};
