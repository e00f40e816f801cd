/*
 * Turns letters into textures with a box and an advance, from bitmap fonts or from outlines drawn
 * by FreeType. `glyph` looks in its cache first, then for a bitmap font of that name, then for a
 * face; `render` draws the outline and `keep` packs it into shared pages. A new font, another
 * scale or too many pages make `clear` drop all glyphs and pages at once.
 */
#include "display/Fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include "base/FormatError.h"
#include "base/Number.h"

namespace {
constexpr int pageSize = 1024;
constexpr size_t pageLimit = 12;  // then all glyphs start anew
}  // namespace

struct Fonts::Face {
  FT_Face face = nullptr;
  int number = 0;
  ~Face() { FT_Done_Face(face); }
};

Fonts::Fonts() {
  FT_Library library = nullptr;
  if (FT_Init_FreeType(&library)) throw std::runtime_error("no font library");
  library_ = library;
}

Fonts::~Fonts() {
  // Faces go before their library: it would free them itself, and `~Face` would then free them
  // again.
  faces_.clear();
  FT_Done_FreeType(static_cast<FT_Library>(library_));
}

void Fonts::add(const std::string& name, const std::string& path) {
  auto face = std::make_unique<Face>();
  if (FT_New_Face(static_cast<FT_Library>(library_), path.c_str(), 0, &face->face)) {
    face->face = nullptr;
    throw FormatError("no font in " + path);
  }
  face->number = static_cast<int>(faces_.size());
  auto& place = faces_[name];
  // `first_` stands in for unknown names. When its own face is replaced, it must move to the new
  // one before the old one is destroyed.
  if (!first_ || first_ == place.get()) first_ = face.get();
  place = std::move(face);
  clear();
}

void Fonts::add(const std::string& name, Ref<Texture> texture, const XmlElement& descriptor) {
  Bitmap bitmap{};
  auto read = [](const XmlElement& element, std::string_view key) { return number::toReal(element.attribute(key)); };
  if (auto info = descriptor.child("info")) bitmap.size = read(*info, "size");
  if (auto common = descriptor.child("common")) {
    bitmap.lineHeight = read(*common, "lineHeight");
    bitmap.base = read(*common, "base");
  }
  // Sizes are divided by this one later; written this way, the test also catches a NaN.
  if (!(bitmap.size > 0)) throw FormatError("a bitmap font without a size");
  if (auto letters = descriptor.child("chars"))
    for (const XmlElement& letter : letters->children) {
      Rect part{read(letter, "x"), read(letter, "y"), read(letter, "width"), read(letter, "height")};
      // The offset counts from the top of the line, the box from the baseline: an offset of 5 with
      // a base of 30 gives −25, that is, 25 above the baseline.
      Rect box{read(letter, "xoffset"), read(letter, "yoffset") - bitmap.base, part.width, part.height};
      bitmap.letters[number::toInt(letter.attribute("id"))] = {texture->cut(part), box, read(letter, "xadvance")};
    }
  bitmaps_[name] = std::move(bitmap);
  clear();
}

void Fonts::setScale(double scale) {
  if (scale == scale_) return;
  scale_ = scale;
  clear();
}

// The pen needs no reset here, since `keep` starts a page when there is none.
void Fonts::clear() {
  glyphs_.clear();
  pages_.clear();
  generation_++;
}

Fonts::Face* Fonts::faceOf(const std::string& name) const {
  auto found = faces_.find(name);
  return found == faces_.end() ? first_ : found->second.get();
}

const Fonts::Bitmap* Fonts::bitmapOf(const std::string& name) const {
  auto found = bitmaps_.find(name);
  return found == bitmaps_.end() ? nullptr : &found->second;
}

double Fonts::ascent(const TextFormat& format) const {
  // Measures grow with the size: a base of 30 at size 40 is 15 at size 20.
  if (auto bitmap = bitmapOf(format.font)) return bitmap->base * format.size / bitmap->size;
  return format.size * 0.94;
}

double Fonts::lineHeight(const TextFormat& format) const {
  if (auto bitmap = bitmapOf(format.font)) return bitmap->lineHeight * format.size / bitmap->size;
  return format.size * 1.25;
}

// The reference doesn't outlast `clear`, which a later call may cause when the pages are full.
const Glyph& Fonts::glyph(const TextFormat& format, char32_t letter, const Rim* rim) {
  // Size 12 at scale 1.5 gives 1152. The upper limit, 25600, fits the 15 bits it has in the key.
  int pixels = std::clamp(static_cast<int>(std::lround(format.size * scale_ * 64)), 64, 400 * 64);  // in 64ths
  size_t rimNumber = 0;
  if (rim) {
    auto known = std::find(rims_.begin(), rims_.end(), *rim);
    if (known == rims_.end()) known = rims_.insert(rims_.end(), *rim);
    // 0 is left for letters without a rim.
    rimNumber = known - rims_.begin() + 1;
  }
  auto bitmap = bitmapOf(format.font);
  Face* face = faceOf(format.font);
  uint64_t fontNumber = bitmap ? 200 + std::distance(bitmaps_.begin(), bitmaps_.find(format.font))
                        : face ? face->number
                               : 0;
  // From the lowest bit: 21 for the letter, 15 for the size, one each for bold and italic, 8 for
  // the font, the rest for the rim. A part that outgrows its bits would mix up glyphs.
  uint64_t key = uint64_t(letter) | uint64_t(pixels) << 21 | uint64_t(format.bold) << 36 |
                 uint64_t(format.italic) << 37 | fontNumber << 38 | uint64_t(rimNumber) << 46;
  auto found = glyphs_.find(key);
  if (found != glyphs_.end()) return found->second;

  Glyph made;
  if (bitmap) {
    auto drawn = bitmap->letters.find(letter);
    double factor = format.size / bitmap->size;
    if (drawn == bitmap->letters.end()) {
      made.advance = format.size / 2;
    } else {
      made = drawn->second;
      // A bitmap font has no rims, but the advance stays, so that rim and letters are laid out
      // alike.
      if (rim) made.picture = nullptr;
      made.box = {made.box.x * factor, made.box.y * factor, made.box.width * factor, made.box.height * factor};
      made.advance *= factor;
    }
  } else if (face) {
    made = render(*face, format, pixels, letter, rim);
  } else {
    made.advance = letter < 0x2E80 ? format.size / 2 : format.size;
  }
  // Stored only now, because `render` may have emptied the cache through `keep`; an entry made
  // before would be gone.
  return glyphs_[key] = made;
}

namespace {
// Spreads coverage to both sides, as a box of that width does.
void blurLine(const uint8_t* in, uint8_t* out, int count, int step, int reach) {
  int sum = 0;
  for (int i = -reach; i < count; i++) {
    if (i + reach < count) sum += in[(i + reach) * step];
    if (i - reach - 1 >= 0) sum -= in[(i - reach - 1) * step];
    if (i >= 0) out[i * step] = static_cast<uint8_t>(sum / (2 * reach + 1));
  }
}

void makeRim(Bytes& coverage, int width, int height, int reach, double strength) {
  Bytes other(coverage.size());
  for (int y = 0; y < height; y++) blurLine(&coverage[y * width], &other[y * width], width, 1, reach);
  for (int x = 0; x < width; x++) blurLine(&other[x], &coverage[x], height, width, reach);
  // Strength makes the soft edge solid: at 6, a coverage of 30 becomes 180, and from 43 on it is
  // full.
  for (uint8_t& value : coverage) value = static_cast<uint8_t>(std::min(255.0, value * strength));
}
}  // namespace

Glyph Fonts::render(Face& held, const TextFormat& format, int pixels, char32_t letter, const Rim* rim) {
  FT_Face face = held.face;
  Glyph glyph;
  // At 72 dpi a point is a pixel, so the size is taken as pixels in 64ths.
  FT_Set_Char_Size(face, 0, pixels, 72, 72);
  if (FT_Load_Char(face, letter, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP)) return glyph;
  FT_GlyphSlot slot = face->glyph;
  double unit = format.size * 64 / pixels;  // text units for one pixel
  // Set before anything can return early: a space has no picture but still needs its advance. It
  // is the unrounded one, in 65536ths of a pixel.
  glyph.advance = slot->linearHoriAdvance / 65536.0 * unit;
  if (format.bold) FT_Outline_Embolden(&slot->outline, pixels / 28);
  if (format.italic) {
    FT_Matrix lean{0x10000, 0x3300, 0, 0x10000};
    FT_Outline_Transform(&slot->outline, &lean);
  }
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) || !slot->bitmap.width || !slot->bitmap.rows) return glyph;

  // The border on each side gives the blur room: a blur of 6 at scale 1.5 needs 5 pixels.
  int reach = rim ? std::max(1, static_cast<int>(std::lround(rim->blur * scale_ / 2))) : 0;
  int width = slot->bitmap.width + 2 * reach, height = slot->bitmap.rows + 2 * reach;
  Bytes coverage(size_t(width) * height);
  for (unsigned y = 0; y < slot->bitmap.rows; y++)
    std::copy_n(slot->bitmap.buffer + y * slot->bitmap.pitch, slot->bitmap.width,
                &coverage[(y + reach) * width + reach]);
  if (rim) makeRim(coverage, width, height, reach, rim->strength);

  glyph.picture = keep(width, height, coverage);
  // FreeType counts the top upwards from the baseline and the box counts downwards, hence the
  // minus.
  glyph.box = {(slot->bitmap_left - reach) * unit, -(slot->bitmap_top + reach) * unit, width * unit, height * unit};
  return glyph;
}

Ref<Texture> Fonts::keep(int width, int height, const Bytes& coverage) {
  if (width + 2 > pageSize || height + 2 > pageSize) return nullptr;
  // Letters stand in rows, each as high as its tallest, with a pixel between neighbours so that
  // smoothing doesn't mix them.
  if (penX_ + width + 1 > pageSize) penX_ = 0, penY_ += rowHeight_ + 1, rowHeight_ = 0;
  if (pages_.empty() || penY_ + height + 1 > pageSize) {
    // This also drops the pages before, so textures cut from them no longer belong to the cache.
    if (pages_.size() >= pageLimit) clear();
    pages_.push_back(make<TexturePage>(Pixels{pageSize, pageSize, Bytes(size_t(pageSize) * pageSize * 4)}));
    penX_ = penY_ = rowHeight_ = 0;
  }
  TexturePage& page = *pages_.back();
  // The same value in all four channels is white with its alpha multiplied in.
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++)
      std::fill_n(&page.pixels.rgba[(size_t(penY_ + y) * pageSize + penX_ + x) * 4], 4, coverage[y * width + x]);
  Rect part{double(penX_), double(penY_), double(width), double(height)};
  page.change(part);
  penX_ += width + 1;
  rowHeight_ = std::max(rowHeight_, height);
  return Texture::of(pages_.back(), part);
}
