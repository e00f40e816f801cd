/*
 * Shows its texture as one quad in the texture's own size, or nothing without one.
 */
#include "display/Image.h"

#include "display/Painter.h"

Rect Image::bounds() const { return texture ? Rect{0, 0, texture->width, texture->height} : Rect{}; }

void Image::draw(Painter& painter) const {
  if (!texture) return;
  if (!blend) painter.setBlend(false);
  painter.quad(*texture, bounds(), color);
}
