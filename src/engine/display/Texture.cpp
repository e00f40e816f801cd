/*
 * Holds pixels until they are uploaded and hands out textures that show parts of them; a cut
 * shares its parent's page and only narrows the rectangle, so no pixels are copied.
 */
#include "display/Texture.h"

namespace {
unsigned lastPage = 0;
}

// The sizes are read before the pixels are moved out, since the members are declared in that
// order.
TexturePage::TexturePage(Pixels from, bool smooth)
    : width(from.width), height(from.height), smooth(smooth), id(++lastPage), pixels(std::move(from)) {
  change({0, 0, double(width), double(height)});
}

void TexturePage::change(const Rect& area) {
  changed = changed.around(area);
  version++;
}

Ref<Texture> Texture::of(Pixels pixels, bool smooth) {
  Rect all{0, 0, double(pixels.width), double(pixels.height)};
  return of(make<TexturePage>(std::move(pixels), smooth), all);
}

Ref<Texture> Texture::of(Ref<TexturePage> page, const Rect& part) {
  auto texture = blank(part.width, part.height);
  texture->page = std::move(page);
  texture->part = part;
  return texture;
}

Ref<Texture> Texture::blank(double width, double height) {
  auto texture = make<Texture>();
  texture->width = width;
  texture->height = height;
  return texture;
}

Ref<Texture> Texture::cut(const Rect& wanted) const {
  if (!page || wanted.right() > width || wanted.bottom() > height) return blank(wanted.width, wanted.height);
  // A texture 50 wide over 100 page pixels has density 2, so cutting at x 10 starts 20 pixels into
  // the part.
  const double density = width > 0 ? part.width / width : 1;
  auto piece = blank(wanted.width, wanted.height);
  piece->page = page;
  piece->part = {part.x + wanted.x * density, part.y + wanted.y * density, wanted.width * density,
                 wanted.height * density};
  return piece;
}
