/*
 * Renders drawings, arranges them on pages and writes pages, texture table and layout as one
 * compressed block. Rendering runs in parallel and has to be complete before the arrangement,
 * which needs the sizes. The layout is compressed on its own and then again with the whole, so a
 * reader must inflate it twice.
 */
#include "builder/PackFile.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "base/ByteWriter.h"
#include "builder/Parallel.h"
#include "codec/Json.h"
#include "codec/Zlib.h"

namespace {

// The gap of 2 leaves one pixel on each side of a texture, which copy fills with the texture's
// edge.
constexpr int largestSide = 2048, gap = 2;

struct Texture {
  std::string name;
  Pixels pixels;
  int density = 1;
  int page = 0, x = 0, y = 0;
};

struct Page {
  int width = 0, height = 0;
};

// Rows of textures, the tallest first.
std::vector<Page> arrange(std::vector<Texture>& textures) {
  // Sorting pointers leaves the textures themselves in name order, the order in which the table is
  // written.
  std::vector<Texture*> order;
  double area = 0;
  int widest = 0;
  for (Texture& texture : textures) {
    order.push_back(&texture);
    area += double(texture.pixels.width + gap) * (texture.pixels.height + gap);
    widest = std::max(widest, texture.pixels.width + gap);
    if (std::max(texture.pixels.width, texture.pixels.height) + gap > largestSide) {
      throw std::runtime_error("'" + texture.name + "' is larger than a page");
    }
  }
  std::stable_sort(order.begin(), order.end(),
                   [](const Texture* a, const Texture* b) { return a->pixels.height > b->pixels.height; });
  // The texture stays at 0, 0, and copy drops the border that falls outside the page.
  if (textures.size() == 1) return {{textures[0].pixels.width, textures[0].pixels.height}};  // a page of its own size
  // Aims at a square with some slack, in steps of 64: an area of 90000 gives about 315, hence 320.
  // The width is never less than the widest texture needs.
  const int width = std::clamp((int(std::sqrt(area) * 1.05) + 63) / 64 * 64,
                               std::min(largestSide, (widest + 3) / 4 * 4), largestSide);
  std::vector<Page> pages(1);
  int x = 1, y = 1, row = 0;
  for (Texture* texture : order) {
    const int w = texture->pixels.width + gap, h = texture->pixels.height + gap;
    // Positions start at 1 to leave room for the border. A texture 62 wide takes 64 and just fills
    // a page of that width.
    if (x + w > width + 1) x = 1, y += row, row = 0;
    if (y + h > largestSide + 1) pages.emplace_back(), x = y = 1, row = 0;
    texture->page = int(pages.size()) - 1;
    texture->x = x, texture->y = y;
    x += w, row = std::max(row, h);
    pages.back() = {width, std::max(pages.back().height, y + h - 1)};
  }
  return pages;
}

void copy(const Texture& texture, Bytes& page, int pageWidth, int pageHeight) {
  const Pixels& from = texture.pixels;
  for (int y = -1; y <= from.height; ++y) {
    for (int x = -1; x <= from.width; ++x) {
      const int toX = texture.x + x, toY = texture.y + y;
      if (toX < 0 || toY < 0 || toX >= pageWidth || toY >= pageHeight) continue;
      // Clamping repeats the edge pixels in the border, so smooth scaling doesn't blend in a
      // neighbour.
      const int fromX = std::clamp(x, 0, from.width - 1), fromY = std::clamp(y, 0, from.height - 1);
      std::memcpy(&page[(size_t(toY) * pageWidth + toX) * 4], &from.rgba[(size_t(fromY) * from.width + fromX) * 4], 4);
    }
  }
}

void writeText(ByteWriter& out, const std::string& text) {
  out.writeInt(int(text.size()));
  out.writeText(text);
}

}  // namespace

Bytes packFile(const std::map<std::string, Drawing>& drawings, const Map* layout) {
  std::vector<Texture> textures;
  std::vector<const Drawing*> sources;
  for (auto& [name, drawing] : drawings) {
    textures.push_back({name, {}, drawing.density});
    sources.push_back(&drawing);
  }
  // Each task writes only its own element, so no lock is needed.
  parallel(textures.size(), [&](size_t i) { textures[i].pixels = render(*sources[i], textures[i].density); });

  Bytes bytes;
  ByteWriter out(bytes);
  out.writeText("PACK");
  std::vector<Page> pages;
  if (!textures.empty()) pages = arrange(textures);
  out.writeInt(int(pages.size()));
  for (size_t number = 0; number < pages.size(); ++number) {
    const Page& page = pages[number];
    Bytes pixels(size_t(page.width) * page.height * 4);
    for (const Texture& texture : textures) {
      if (texture.page == int(number)) copy(texture, pixels, page.width, page.height);
    }
    out.writeInt(page.width);
    out.writeInt(page.height);
    out.writeBytes(pixels);
  }
  out.writeInt(int(textures.size()));
  for (const Texture& texture : textures) {
    writeText(out, texture.name);
    for (int number :
         {texture.page, texture.x, texture.y, texture.pixels.width, texture.pixels.height, texture.density})
      out.writeInt(number);
  }
  Bytes data;
  // Without a layout the length written is 0.
  if (layout) {
    std::string text = json::write(Value(make<Map>(*layout)));
    data = zlib::deflate(std::span(reinterpret_cast<const uint8_t*>(text.data()), text.size()));
  }
  out.writeInt(int(data.size()));
  out.writeBytes(data);
  return zlib::deflate(bytes);
}
