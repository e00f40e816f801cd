#pragma once
#include "display/Node.h"
#include "display/Texture.h"

// Repeats its texture over its size, at the texture's own scale.
class TiledImage : public Node {
 public:
  explicit TiledImage(Ref<Texture> texture = nullptr);

  Ref<Texture> texture;
  void setWidth(double width) override { width_ = width; }
  void setHeight(double height) override { height_ = height; }

  Rect bounds() const override { return {0, 0, width_, height_}; }
  void draw(Painter& painter) const override;

 private:
  double width_ = 0, height_ = 0;
};
