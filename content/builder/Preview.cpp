/*
 * Renders one record of a pack by walking its layout records recursively and drawing them with
 * cairo. show runs the same drawing twice: first onto a scratch surface, where measure gathers the
 * extent in box_, then onto a surface of that extent, shifted so that it begins at the corner. On
 * the way child places a record and applies its clip, tint and alpha, and body picks by kind what
 * to draw; images and texts report their rectangles to measure. Rendered textures are kept by
 * name, so the second run reuses them.
 */
#include "builder/Preview.h"

#include <algorithm>
#include <cmath>

#include "builder/Font.h"
#include "builder/Layouts.h"
#include "builder/TextLines.h"

Value Preview::record(const char* kind, const std::string& name) const {
  return pack_.layout->find(kind)->member(name);
}

Surface* Preview::texture(const std::string& name) {
  // The pack's own texture wins over the shared one of the same name. A name found in neither
  // leaves a null entry, so the caller gets null and the next call searches again.
  auto& held = textures_[name];
  if (held) return held.get();
  for (const PackSource* pack : {&pack_, shared_}) {
    if (!pack) continue;
    auto found = pack->textures.find(name);
    if (found == pack->textures.end()) continue;
    held = std::make_unique<Surface>(render(found->second));
    break;
  }
  return held.get();
}

Pixels Preview::show(const std::string& name, int frame) {
  // Kept for the clips that body meets at any depth below this record.
  frame_ = frame;
  auto draw = [&](cairo_t* to) {
    for (const char* kind : {"spr", "btn", "comp"}) {
      Value found = record(kind, name);
      if (found.isNull()) continue;
      if (std::string_view(kind) == "comp") return component(to, name, {});
      return children(to, found);
    }
    if (!record("mc", name).isNull()) return clip(to, name, frame);
    if (texture(name)) return image(to, name, 0, 0);
    throw std::runtime_error("'" + pack_.name + "' has no '" + name + "'");
  };
  // The scratch surface can be tiny, because measure works from coordinates and not from painted
  // pixels.
  Surface sketch(8, 8);
  draw(sketch.cairo());
  // Rounding down here and up below keeps partly covered pixels at the edges. If nothing was
  // measured, the box is still inverted and the clamp gives a picture of 1 by 1.
  const double left = std::floor(box_.left), top = std::floor(box_.top);
  Surface surface(std::clamp(int(std::ceil(box_.right) - left), 1, 4000),
                  std::clamp(int(std::ceil(box_.bottom) - top), 1, 4000));
  cairo_set_source_rgb(surface.cairo(), 0x0b / 255., 0x18 / 255., 0x30 / 255.);
  cairo_paint(surface.cairo());
  cairo_translate(surface.cairo(), -left, -top);
  draw(surface.cairo());
  return surface.pixels();
}

void Preview::measure(cairo_t* to, double width, double height) {
  // All four corners go through the current matrix, since those of a turned or mirrored rectangle
  // can be extreme on any side.
  for (double x : {0.0, width}) {
    for (double y : {0.0, height}) {
      double px = x, py = y;
      cairo_user_to_device(to, &px, &py);
      box_ = {std::min(box_.left, px), std::min(box_.top, py), std::max(box_.right, px), std::max(box_.bottom, py)};
    }
  }
}

void Preview::children(cairo_t* to, const Value& records) {
  for (const Value& record : records.items()) child(to, record);
}

void Preview::child(cairo_t* to, const Value& record) {
  // A sample of "-" keeps the record out of the picture; for a text the same field holds the words
  // to show when it has none of its own.
  if (record[sampleIndex].toText() == "-") return;
  const std::string kind = record[1].toText();
  // These kinds get their size from fields 10 and 11 in image, so fields 4 and 5 aren't applied as
  // a scale.
  const bool sized = kind == "s9" || kind == "shapeImg";
  const double scaleX = sized ? 1 : record[4].toDouble(), scaleY = sized ? 1 : record[5].toDouble();
  const double skewX = record[6].toDouble() * M_PI / 180, skewY = record[7].toDouble() * M_PI / 180;
  cairo_matrix_t matrix;
  // Equal skews make a plain rotation: with both at 90 degrees and a scale of 1, the point (1, 0)
  // goes to (0, 1).
  cairo_matrix_init(&matrix, scaleX * std::cos(skewY), scaleX * std::sin(skewY), -scaleY * std::sin(skewX),
                    scaleY * std::cos(skewX), record[2].toDouble(), record[3].toDouble());
  const double alpha = record[8].toDouble();
  // cairo refuses a matrix without an inverse and its context then stays in error, which would
  // lose all later drawing, so a record scaled to nothing is skipped.
  if (matrix.xx * matrix.yy - matrix.xy * matrix.yx == 0 || alpha <= 0) return;
  cairo_save(to);
  cairo_transform(to, &matrix);
  const Value &tint = record[30], &clip = record[31];
  if (!clip.isNull()) {
    cairo_rectangle(to, clip.member("x").toDouble(), clip.member("y").toDouble(), clip.member("width").toDouble(),
                    clip.member("height").toDouble());
    cairo_clip(to);
  }
  // Tint and alpha must act on the finished picture of the record. Applied to each child alone,
  // overlapping children would shine through one another.
  const bool layer = alpha < 1 || !tint.isNull();
  if (layer) cairo_push_group(to);
  body(to, record);
  if (layer) {
    if (!tint.isNull()) {
      cairo_set_operator(to, CAIRO_OPERATOR_MULTIPLY);
      cairo_pattern_t* drawn = cairo_pop_group(to);
      // The picture is painted into a fresh group and multiplied there by the tint through its own
      // alpha, so empty places stay empty. An opaque red of 0.8 with a multiplier of 0.5 becomes
      // 0.4. This group takes the place of the one just popped, so one is left to pop below.
      cairo_push_group(to);
      cairo_set_source(to, drawn);
      cairo_paint(to);
      cairo_set_operator(to, CAIRO_OPERATOR_MULTIPLY);
      cairo_set_source_rgb(to, tint.member("redMultiplier").toDouble(), tint.member("greenMultiplier").toDouble(),
                           tint.member("blueMultiplier").toDouble());
      cairo_mask(to, drawn);
      cairo_pattern_destroy(drawn);
      cairo_set_operator(to, CAIRO_OPERATOR_OVER);
    }
    cairo_pop_group_to_source(to);
    cairo_paint_with_alpha(to, alpha);
  }
  cairo_restore(to);
}

void Preview::body(cairo_t* to, const Value& record) {
  const std::string name = record[0].toText(), kind = record[1].toText();
  if (kind == "spr" || kind == "btn") return children(to, this->record(kind.c_str(), name));
  if (kind == "comp") return component(to, name, record[10]);
  if (kind == "mc") return clip(to, name, frame_);
  if (kind == "text") return text(to, record);
  // Every other kind is drawn as an image; a width of 0 there means its natural size.
  image(to, name, record[10].toDouble(), record[11].toDouble());
}

// Which of its skins a component shows.
void Preview::component(cairo_t* to, const std::string& name, const Value& properties) {
  auto starts = [&](const char* prefix) { return name.starts_with(prefix); };
  const bool selected = properties.member("isSelected").toBool();
  const bool slider = starts("comp_widget_slider"), progress = starts("comp_widget_progressbar");
  const double low = properties.member("minimum").toDouble();
  const Value high = properties.member("maximum"), value = properties.member("value");
  const double top = high.isNull() ? (slider ? 100 : 1) : high.toDouble();
  // A minimum of 0, a maximum of 200 and a value of 50 give 0.25. The lower bound of the divisor
  // avoids a division by zero when both ends are equal.
  const double share = ((value.isNull() ? (slider ? 50 : 0.3) : value.toDouble()) - low) / std::max(top - low, 1e-9);
  double length = 0;
  const Value parts = record("comp", name);
  for (const Value& record : parts.items()) {
    const std::string part = record[9].toText();
    // Parts named like "_upSkin" are alternatives, of which one is shown, while a progress bar
    // also shows its fill. Parts with other names are all drawn.
    const bool state = part.starts_with("_") && part.ends_with("Skin");
    if (state) {
      const char* shown = starts("comp_widget_button") || starts("comp_blue") || starts("comp_player") ? "_upSkin"
                          : starts("comp_widget_input") || progress ? "_backgroundSkin"
                          : selected                                ? "_defaultSelectedSkin"
                                                                    : "_defaultSkin";
      if (part != shown && !(progress && part == "_fillSkin")) continue;
    }
    // Changes go into a new list, which child draws in place of the record.
    auto moved = make<List>(record.items());
    if (progress && part == "_fillSkin") (*moved)[10] = record[10].toDouble() * share;
    if (slider && part == "track") {
      length = record[1].toText() == "s9"    ? record[10].toDouble()
               : texture(record[0].toText()) ? cairo_image_surface_get_width(texture(record[0].toText())->get())
                                             : 0;
    }
    // The track sets length, so it must come before the thumb among the parts. The thumb travels
    // the track less its own width: a share of 0.25 on a track of 200 with a thumb of 20 puts it
    // at 45.
    if (slider && part == "thumb") {
      Surface* thumb = texture(record[0].toText());
      (*moved)[2] = share * (length - (thumb ? cairo_image_surface_get_width(thumb->get()) : 0));
    }
    child(to, Value(moved));
  }
}

void Preview::clip(cairo_t* to, const std::string& name, int frame) {
  const Value frames = record("mc", name).member("frames");
  if (!frames.size()) return;
  // A frame past either end becomes the first or last. An entry that is a number has no records of
  // its own, so the walk goes back to the nearest one that has: in A, 1, 1, B frame 2 shows A.
  size_t at = std::min<size_t>(size_t(std::max(frame, 0)), frames.size() - 1);
  while (at && frames[at].isNumber()) --at;
  children(to, frames[at]);
}

void Preview::image(cairo_t* to, const std::string& name, double width, double height) {
  Surface* shown = texture(name);
  if (!shown) return;
  const double w = cairo_image_surface_get_width(shown->get()), h = cairo_image_surface_get_height(shown->get());
  const Value slice = record("s9", name);
  const Value pivot = record("img", name);
  auto part = [&](double fromX, double fromY, double fromW, double fromH, double x, double y, double toW, double toH) {
    // Also keeps the scale below from dividing by zero or becoming zero.
    if (fromW <= 0 || fromH <= 0 || toW <= 0 || toH <= 0) return;
    cairo_save(to);
    cairo_translate(to, x, y);
    cairo_rectangle(to, 0, 0, toW, toH);
    cairo_clip(to);
    cairo_scale(to, toW / fromW, toH / fromH);
    cairo_surface_t* cut = cairo_surface_create_for_rectangle(shown->get(), fromX, fromY, fromW, fromH);
    cairo_set_source_surface(to, cut, 0, 0);
    // Without this, smoothing would mix in transparency beyond the edge of an enlarged piece and
    // leave seams between neighbours.
    cairo_pattern_set_extend(cairo_get_source(to), CAIRO_EXTEND_PAD);
    cairo_paint(to);
    cairo_surface_destroy(cut);
    cairo_restore(to);
  };
  if (slice.isNull() || !width) {
    const double x = pivot[0].toDouble(), y = pivot[1].toDouble();
    cairo_save(to);
    cairo_translate(to, -x, -y);
    measure(to, w, h);
    // Tiles repeat unscaled and the last is cut: a width of 250 with an image of 100 gives tiles
    // of 100, 100 and 50.
    if (width && !record("shapeImg", name).isNull()) {
      for (double ty = 0; ty < height; ty += h) {
        for (double tx = 0; tx < width; tx += w) {
          part(0, 0, std::min(w, width - tx), std::min(h, height - ty), tx, ty, std::min(w, width - tx),
               std::min(h, height - ty));
        }
      }
    } else {
      cairo_set_source_surface(to, shown->get(), 0, 0);
      cairo_paint(to);
    }
    cairo_restore(to);
    return;
  }
  measure(to, width, height);
  // The borders keep their size and the middle stretches. An image 100 wide with a slice from 30,
  // 40 wide, is cut at 0, 30, 70, 100; drawn 300 wide, those cuts land at 0, 30, 270, 300.
  const double fromX[] = {0, slice[0].toDouble(), slice[0].toDouble() + slice[2].toDouble(), w};
  const double fromY[] = {0, slice[1].toDouble(), slice[1].toDouble() + slice[3].toDouble(), h};
  const double toX[] = {0, fromX[1], width - (w - fromX[2]), width},
               toY[] = {0, fromY[1], height - (h - fromY[2]), height};
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column < 3; ++column) {
      part(fromX[column], fromY[row], fromX[column + 1] - fromX[column], fromY[row + 1] - fromY[row], toX[column],
           toY[row], toX[column + 1] - toX[column], toY[row + 1] - toY[row]);
    }
  }
}

void Preview::text(cairo_t* to, const Value& record) {
  const double width = record[10].toDouble(), height = record[11].toDouble(), size = record[14].toDouble();
  measure(to, width, height);
  cairo_set_font_face(to, font::face(record[17].toBool()));
  cairo_set_font_size(to, size);
  const std::string written = record[18].toText();
  // Lines are measured with the context's own font, so face and size must be set before this. The
  // advance counts spaces too, which the inked width would miss.
  auto lines = breakText(written.empty() ? record[sampleIndex].toText() : written, width, [&](const std::string& text) {
    cairo_text_extents_t extents;
    cairo_text_extents(to, text.c_str(), &extents);
    return extents.x_advance;
  });
  cairo_font_extents_t metrics;
  cairo_font_extents(to, &metrics);
  const double lineHeight = metrics.ascent + metrics.descent;
  // Centres the lines vertically, or starts at the top when they are too tall. cairo places text
  // by its baseline, hence the added ascent.
  double y = std::max(0.0, (height - lineHeight * double(lines.size())) / 2) + metrics.ascent;
  const std::string align = record[15].toText();
  for (const TextLine& line : lines) {
    double x = align == "center" ? (width - line.width) / 2 : align == "right" ? width - line.width : 0;
    for (const TextRun& run : line.runs) {
      // A negative colour means that the run has none of its own and takes the record's.
      const int color = run.color < 0 ? record[13].toInt() : run.color;
      cairo_set_source_rgb(to, (color >> 16 & 255) / 255., (color >> 8 & 255) / 255., (color & 255) / 255.);
      cairo_move_to(to, x, y);
      cairo_show_text(to, run.text.c_str());
      x += run.width;
    }
    y += lineHeight;
  }
}
