/*
 * Takes a pack apart in two stages. `open` inflates the file if need be, checks counts, sides and
 * rectangles as it reads, and returns plain values without touching shared state. `textures` then
 * moves the pixels into pages and cuts the textures out of them, relying on those checks when it
 * indexes and divides. When a page has to be restored, the file is read and opened once more.
 */
#include "load/PackFile.h"

#include "base/ByteReader.h"
#include "base/Errors.h"
#include "codec/Zlib.h"
#include "device/Files.h"

namespace {
constexpr std::string_view head = "PACK";
constexpr int largestSide = 2048;

bool begins(std::span<const uint8_t> bytes) {
  return bytes.size() >= head.size() && std::equal(head.begin(), head.end(), bytes.begin());
}

// Dividing what is left avoids an overflow and stops a false count before anything is read: with
// 280 bytes left and 28 per texture, 10 pass and 11 throw.
int readCount(ByteReader& reader, size_t smallest) {  // of parts that take at least so many bytes
  int count = reader.readInt();
  if (count < 0 || size_t(count) > reader.left() / smallest) throw FormatError("the pack is damaged");
  return count;
}

Value readPage(ByteReader& reader) {
  int width = reader.readInt(), height = reader.readInt();
  if (std::min(width, height) < 1 || std::max(width, height) > largestSide) throw FormatError("the pack is damaged");
  // The cast comes first so that the product is a size_t; the largest page takes 2048 * 2048 * 4
  // bytes, 16 MiB.
  auto pixels = reader.readBytes(size_t(width) * height * 4);
  return Value::list({width, height, make<Bytes>(pixels.begin(), pixels.end())});
}

Value readTexture(ByteReader& reader, const List& pages) {
  std::string name = reader.readText(readCount(reader, 1));
  int page = reader.readInt(), x = reader.readInt(), y = reader.readInt();
  int width = reader.readInt(), height = reader.readInt(), density = reader.readInt();
  // The page number is checked before it is used as an index, and the sums are 64 bits wide
  // because x + width may exceed an int. On a page 256 wide, x 200 with width 56 fits, with 57 it
  // doesn't. Density is at least 1 because `textures` divides by it.
  bool fits = density >= 1 && page >= 0 && size_t(page) < pages.size() && std::min({x, y, width, height}) >= 0 &&
              int64_t(x) + width <= pages[page][0].toInt() && int64_t(y) + height <= pages[page][1].toInt();
  if (!fits) throw FormatError("the pack is damaged");
  return Value::list({name, page, x, y, width, height, density});
}

// The GPU gets something to show in any case.
Pixels readAgain(const std::string& path, size_t page, int width, int height) {
  try {
    Value found = packFile::open(files::read(path))["pages"][page];
    // The textures were cut for the old size, so a page of another size can't stand in.
    if (found[0] != Value(width) || found[1] != Value(height)) throw FormatError("it has changed");
    return {width, height, std::move(**found[2].get<Ref<Bytes>>())};
  } catch (const std::exception& error) {
    reportProblem("can't restore the pictures of '" + path + "': " + error.what());
    return {width, height, Bytes(size_t(width) * height * 4)};
  }
}
}  // namespace

bool packFile::isPack(std::string_view path) {
  return path.ends_with(".bxa") || path.ends_with(".atf") || path.ends_with(".bytes");
}

Value packFile::open(std::span<const uint8_t> file) {
  Bytes inflated;
  // `inflated` lives to the end of the function because `file` now points into it.
  if (!begins(file)) file = inflated = zlib::inflate(file, 256 << 20);
  if (!begins(file)) throw FormatError("this is no pack");
  ByteReader reader(file.subspan(head.size()));
  auto pages = make<List>(), textures = make<List>();
  // A page takes at least two ints and one pixel, 12 bytes. Pages come first, since each texture
  // is checked against them.
  for (int left = readCount(reader, 12); left > 0; left--) pages->push_back(readPage(reader));
  for (int left = readCount(reader, 28); left > 0; left--) textures->push_back(readTexture(reader, *pages));
  auto layout = reader.readBytes(readCount(reader, 1));
  return Value::map({{"pages", pages}, {"textures", textures}, {"layout", make<Bytes>(layout.begin(), layout.end())}});
}

std::vector<Ref<Texture>> packFile::textures(const Value& pack, const std::string& path) {
  std::vector<Ref<TexturePage>> pages;
  for (const Value& page : pack["pages"].items()) {
    int width = page[0].toInt(), height = page[1].toInt();
    // This empties the pack's own pixels, so a pack can be turned into textures once.
    pages.push_back(make<TexturePage>(Pixels{width, height, std::move(**page[2].get<Ref<Bytes>>())}));
    pages.back()->restore = [=, number = pages.size() - 1] { return readAgain(path, number, width, height); };
  }
  std::vector<Ref<Texture>> textures;
  for (const Value& cut : pack["textures"].items()) {
    Rect part{cut[2].toDouble(), cut[3].toDouble(), cut[4].toDouble(), cut[5].toDouble()};
    auto texture = textures.emplace_back(Texture::of(pages[cut[1].toInt()], part));
    texture->name = cut[0].toText();
    // The part is measured in page pixels, the shown size is not: 200 pixels at density 2 show as
    // 100.
    texture->width /= cut[6].toDouble();
    texture->height /= cut[6].toDouble();
  }
  return textures;
}
