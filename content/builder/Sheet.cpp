/*
 * Lays pictures out in rows on one wide sheet, with name and note beneath each, and collects those
 * pictures from drawings or from a pack. sheet places all cells first, because the height of its
 * surface is known only then, and paints them in a second pass.
 */
#include "builder/Sheet.h"

#include <algorithm>

#include "builder/Font.h"
#include "builder/Parallel.h"
#include "builder/Preview.h"

Pixels sheet(const std::vector<SheetCell>& cells) {
  struct Place {
    double scale;
    int x, y, width, height;
  };
  constexpr int width = 1600, gap = 16, largest = 520;
  std::vector<Place> places;
  int x = gap, y = gap, row = 0;
  for (const SheetCell& cell : cells) {
    // Shrinks but never enlarges: a picture 1040 wide and 500 high gets 0.5.
    const double scale = std::min(1.0, double(largest) / std::max(cell.pixels.width, cell.pixels.height));
    // A rough width of the captions, so that a long name under a small picture doesn't run into
    // the next cell.
    const int letters = int(std::max(cell.name.size() * 8, cell.note.size() * 6));
    Place place{scale, x, y, std::max(int(cell.pixels.width * scale), letters), int(cell.pixels.height * scale)};
    // The first cell of a row stays there even if it is too wide, as a new row wouldn't help. row
    // is the height of the tallest cell so far, captions included.
    if (x > gap && x + place.width + gap > width) place.x = x = gap, place.y = y += row + gap, row = 0;
    x += place.width + gap, row = std::max(row, place.height + (cell.note.empty() ? 20 : 34));
    places.push_back(place);
  }
  Surface surface(width, y + row + gap);
  cairo_t* to = surface.cairo();
  cairo_set_source_rgb(to, 0x0b / 255., 0x18 / 255., 0x30 / 255.);
  cairo_paint(to);
  cairo_set_font_face(to, font::face(false));
  auto write = [&](const std::string& text, int size, double light, int x, int y) {
    cairo_set_font_size(to, size);
    cairo_set_source_rgb(to, light * 0.94, light * 0.97, light);
    cairo_move_to(to, x, y);
    cairo_show_text(to, text.c_str());
  };
  for (size_t i = 0; i < cells.size(); ++i) {
    const Place& place = places[i];
    Surface drawn(cells[i].pixels);
    cairo_save(to);
    cairo_translate(to, place.x, place.y);
    cairo_scale(to, place.scale, place.scale);
    cairo_set_source_surface(to, drawn.get(), 0, 0);
    cairo_paint(to);
    cairo_restore(to);
    write(cells[i].name, 14, 1, place.x, place.y + place.height + 15);
    write(cells[i].note, 11, 0.75, place.x, place.y + place.height + 29);
  }
  return surface.pixels();
}

Pixels sheetOfDrawings(Drawings& drawings, const std::string& only) {
  std::vector<SheetCell> cells;
  std::vector<Drawing> made;
  for (auto& [name, parameters] : drawings.list()) {
    const bool part = name.find('-') != std::string::npos && drawings.hasTemplate(name.substr(0, name.find('-')));
    if (!name.starts_with(only) || (only.empty() && part)) continue;  // icon-ball is shown as icon
    SheetCell cell{name, "", {}};
    for (auto& [parameter, value] : parameters) {
      bool own = parameter != "name" && parameter != "margin" && parameter != "edge" && parameter != "stretch";
      if (own && !part) cell.note += (cell.note.empty() ? "" : " ") + parameter;
    }
    made.push_back(drawings.make(name, {}, "sheet", true));
    cells.push_back(std::move(cell));
  }
  if (cells.empty()) throw std::runtime_error("no drawing's name begins with '" + only + "'");
  // The drawings were made one after another above; only rendering runs on threads. Each call
  // writes to its own cell, so no lock is needed.
  parallel(cells.size(), [&](size_t i) { cells[i].pixels = render(made[i]); });
  return sheet(cells);
}

Pixels sheetOfPack(const PackSource& pack, const PackSource* shared) {
  std::vector<SheetCell> cells;
  for (const char* kind : {"spr", "mc", "btn", "comp", "img", "s9"}) {
    for (auto& [name, record] : (*pack.layout->find(kind)->get<Ref<Map>>())->members) {
      if (name.find('.') != std::string::npos) continue;  // part of another
      const bool image = std::string_view(kind) == "img" || std::string_view(kind) == "s9";
      // An image whose texture isn't in this pack itself is left out, even if the shared pack has
      // it.
      if (image && !pack.textures.count(name)) continue;
      const int frames = int(record.member("frames").size());
      // A clip is shown by its middle frame, number 15 of 30. Each record gets a new Preview,
      // since the measured extent only grows.
      cells.push_back({name, "", Preview(pack, shared).show(name, frames / 2)});
    }
  }
  return sheet(cells);
}
