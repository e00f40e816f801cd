/*
 * Cuts a texture along its centre into three by three parts and draws them as up to nine quads,
 * sized anew from the node's width and height at each draw.
 */
#include "display/NineSlice.h"

#include "display/Painter.h"

NineSlice::NineSlice(Ref<Texture> texture, const Rect& center, double textureScale) : textureScale_(textureScale) {
  // The size must be read before the texture is moved away below.
  width_ = texture ? texture->width * textureScale : 0;
  height_ = texture ? texture->height * textureScale : 0;
  setTexture(std::move(texture), center);
}

void NineSlice::setTexture(Ref<Texture> texture, const Rect& center) {
  texture_ = std::move(texture);
  // Cut to the texture: a centre from 10 to 60 on a width of 40 becomes 10 to 40, so the far
  // corner doesn't turn negative.
  center_ = texture_ ? center.common({0, 0, texture_->width, texture_->height}) : center;
}

namespace {
// Where the three parts of one side begin, in the texture and in the node. Corners shrink together when there is no
// room.
struct Side {
  double from[4], to[4];
  Side(double start, double length, double whole, double scale, double size) {
    double first = start * scale, last = (whole - start - length) * scale;
    // Two corners of 10 in a size of 15 give 15 / 20 = 0.75, so both parts meet at 7.5 and the
    // middle has no width; draw() then skips it.
    double room = first + last > size && first + last > 0 ? size / (first + last) : 1;
    from[0] = 0, from[1] = start, from[2] = start + length, from[3] = whole;
    to[0] = 0, to[1] = first * room, to[2] = size - last * room, to[3] = size;
  }
};
}  // namespace

void NineSlice::draw(Painter& painter) const {
  if (!texture_) return;
  Side across(center_.x, center_.width, texture_->width, textureScale_, width_);
  Side down(center_.y, center_.height, texture_->height, textureScale_, height_);
  for (int row = 0; row < 3; row++)
    for (int column = 0; column < 3; column++) {
      Rect where{across.to[column], down.to[row], across.to[column + 1] - across.to[column],
                 down.to[row + 1] - down.to[row]};
      Rect part{across.from[column], down.from[row], across.from[column + 1] - across.from[column],
                down.from[row + 1] - down.from[row]};
      if (!where.empty()) painter.quad(*texture_, where, part, color);
    }
}
