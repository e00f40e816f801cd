#pragma once
#include "display/Node.h"
#include "display/Texture.h"

// One texture at its own size. The texture may come later or change at any time; the scale stays.
class Image : public Node {
 public:
  explicit Image(Ref<Texture> texture = nullptr) : texture(std::move(texture)) {}

  Ref<Texture> texture;
  int color = 0xFFFFFF;  // multiplied with the picture
  bool blend = true;     // false: it covers what lies below, and fades from black

  Rect bounds() const override;
  void draw(Painter& painter) const override;
};
