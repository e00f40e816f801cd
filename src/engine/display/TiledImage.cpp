/*
 * Fills its size with copies of one texture, row by row.
 */
#include "display/TiledImage.h"

#include "display/Painter.h"

TiledImage::TiledImage(Ref<Texture> from) : texture(std::move(from)) {
  if (texture) width_ = texture->width, height_ = texture->height;
}

void TiledImage::draw(Painter& painter) const {
  // A texture of size 0 would never move the loops on.
  if (!texture || texture->width < 1 || texture->height < 1) return;
  painter.snap();  // tiles that lie between pixels would show their seams
  for (double y = 0; y < height_; y += texture->height)
    for (double x = 0; x < width_; x += texture->width) {
      // At width 250 with tiles of 100, the third column shows only 50.
      Rect part{0, 0, std::min(texture->width, width_ - x), std::min(texture->height, height_ - y)};
      painter.quad(*texture, {x, y, part.width, part.height}, part);
    }
}
