#include "Sheet.h"

#include <algorithm>

#include "Font.h"
#include "Parallel.h"
#include "Surface.h"

Pixels sheet(Drawings& drawings, const std::string& only) {
  struct Cell {
    std::string name, parameters;
    Drawing drawing;
    Pixels pixels;
    double scale = 1;
    int x = 0, y = 0, width = 0, height = 0;
  };
  std::vector<Cell> cells;
  for (auto& [name, parameters] : drawings.list()) {
    if (!name.starts_with(only) || (only.empty() && name.starts_with("icon-"))) continue;
    Cell cell{name, "", drawings.make(name, {}, "sheet", true), {}};
    for (auto& [parameter, value] : parameters) {
      if (parameter != "name" && parameter != "margin" && parameter != "edge" && parameter != "stretch") {
        cell.parameters += (cell.parameters.empty() ? "" : " ") + parameter;
      }
    }
    cells.push_back(std::move(cell));
  }
  if (cells.empty()) throw std::runtime_error("no drawing's name begins with '" + only + "'");
  parallel(cells.size(), [&](size_t i) { cells[i].pixels = render(cells[i].drawing); });
  constexpr int width = 1600, gap = 16, note = 34;
  int x = gap, y = gap, row = 0;
  for (Cell& cell : cells) {
    cell.scale = std::min(1.0, 380.0 / std::max(cell.drawing.width, cell.drawing.height));
    cell.width = std::max(int(cell.drawing.width * cell.scale), 8 * int(std::max(cell.name.size(), cell.parameters.size() * 3 / 4)));
    cell.height = int(cell.drawing.height * cell.scale) + note;
    if (x + cell.width + gap > width) x = gap, y += row + gap, row = 0;
    cell.x = x, cell.y = y;
    x += cell.width + gap, row = std::max(row, cell.height);
  }
  Surface surface(width, y + row + gap);
  cairo_t* to = surface.cairo();
  cairo_set_source_rgb(to, 0x0b / 255., 0x18 / 255., 0x30 / 255.);
  cairo_paint(to);
  for (Cell& cell : cells) {
    Surface drawn(cell.pixels);
    cairo_save(to);
    cairo_translate(to, cell.x, cell.y);
    cairo_scale(to, cell.scale, cell.scale);
    cairo_set_source_surface(to, drawn.get(), 0, 0);
    cairo_paint(to);
    cairo_restore(to);
    cairo_set_font_face(to, font::face(false));
    cairo_set_font_size(to, 14);
    cairo_set_source_rgb(to, 0.95, 0.96, 1);
    cairo_move_to(to, cell.x, cell.y + cell.height - note + 15);
    cairo_show_text(to, cell.name.c_str());
    cairo_set_font_size(to, 11);
    cairo_set_source_rgb(to, 0.61, 0.7, 0.81);
    cairo_move_to(to, cell.x, cell.y + cell.height - note + 29);
    cairo_show_text(to, cell.parameters.c_str());
  }
  return surface.pixels();
}
