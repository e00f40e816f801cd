/*
 * Lays out a text and draws its letters, with two stores that are refilled only when needed.
 * `layout` compares all it depends on with a copy from the last time, because the public fields
 * can change without notice. `draw` keeps a list of letter pictures, which lasts until the lines,
 * the filter or the zoom change. Whoever needs measures goes through `layout`, so they fit the
 * present text.
 */
#include "display/TextField.h"

#include "display/Engine.h"
#include "display/Painter.h"

bool TextField::current(unsigned generation) const {
  return made_.generation == generation && made_.text == text && made_.format == format && made_.align == align &&
         made_.verticalAlign == verticalAlign && made_.wrap == wrap && made_.markup == markup &&
         made_.shrink == shrink && made_.grow == grow && made_.width == width_ && made_.height == height_;
}

const TextLayout& TextField::layout() const {
  Fonts& fonts = Engine::current().fonts;
  if (current(fonts.generation())) return layout_;
  // These pictures belong to the old lines; the empty list makes `draw` collect them again.
  drawn_.clear();
  layout_.letters = markup ? TextLayout::markup(text, format) : TextLayout::plain(text, format);
  bool wraps = wrap && grow != Grow::both;
  layout_.breakLines(fonts, width_, wraps);
  // Each round takes 1 off every letter above 6 and breaks the lines anew. It stops when the text
  // fits or no letter is above 6, so a long text may still stick out.
  while (shrink && (layout_.height > height_ || layout_.width > width_)) {
    bool smaller = false;
    for (auto& letter : layout_.letters)
      if (letter.format.size > 6) letter.format.size -= 1, smaller = true;
    if (!smaller) break;
    layout_.breakLines(fonts, width_, wraps);
  }
  layout_.align(grow == Grow::both ? layout_.width : width_, grow == Grow::none ? height_ : layout_.height, align,
                verticalAlign);
  made_ = {text, format, align, verticalAlign, wrap, markup, shrink, grow, width_, height_, fonts.generation()};
  return layout_;
}

Rect TextField::bounds() const {
  if (grow == Grow::none) return {0, 0, width_, height_};
  const TextLayout& lines = layout();
  return {0, 0, grow == Grow::both ? lines.width : width_, lines.height};
}

void TextField::draw(Painter& painter) const {
  const TextLayout& lines = layout();
  Fonts& fonts = Engine::current().fonts;
  // Letters are drawn as large as they are shown, in steps: they may be growing.
  double zoom = painter.scale() / fonts.scale();
  // Below 0.95 the steps are hundredths, down to 0.5; above they are eighths from 1 to 4, so 1.3
  // becomes 1.25. Fewer steps mean fewer sizes of glyphs to make.
  zoom = zoom < 0.95 ? std::max(std::round(zoom * 100) / 100, 0.5) : std::clamp(std::round(zoom * 8) / 8, 1.0, 4.0);
  if (drawn_.empty() || drawnFilter_ != filter || drawnZoom_ != zoom) {
    drawn_.clear();
    drawnFilter_ = filter;
    drawnZoom_ = zoom;
    // With a font scale of 2 and zoom 1, 10.3 becomes 10.5, which is 21 whole pixels.
    auto onPixel = [&](double at) { return std::round(at * fonts.scale() * zoom) / (fonts.scale() * zoom); };
    auto put = [&](const Rim* rim) {
      for (const auto& letter : lines.letters) {
        if (letter.letter == '\n') continue;
        if (!wrap && grow == Grow::none && letter.pen.x + letter.advance > width_ + 1) continue;  // cut at the box
        TextFormat format = letter.format;
        // The glyph is made at the zoomed size, so its box is divided by the zoom to get back to
        // the field's units.
        format.size *= zoom;
        const Glyph& glyph = fonts.glyph(format, letter.letter, rim);
        const Rect& box = glyph.box;
        if (glyph.picture)
          drawn_.push_back({glyph.picture,
                            {onPixel(letter.pen.x) + box.x / zoom, onPixel(letter.pen.y) + box.y / zoom,
                             box.width / zoom, box.height / zoom},
                            rim ? filter->color : letter.format.color});
      }
    };
    // All rims come first, so that no rim covers a neighbouring letter.
    if (filter && filter->kind == Filter::glow) {
      Rim rim{filter->blur * zoom, filter->strength};
      put(&rim);
    }
    put(nullptr);
  }
  painter.snap();
  for (const Drawn& letter : drawn_) painter.quad(*letter.picture, letter.where, letter.color);
}
