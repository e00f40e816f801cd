#pragma once
#include <unordered_map>

#include "codec/Xml.h"
#include "display/Texture.h"

struct TextFormat {
  std::string font = "黑体";
  double size = 12;
  int color = 0;
  bool bold = false, italic = false;
  bool operator==(const TextFormat&) const = default;
};

// The blurred rim of a letter, as a glow filter asks for it.
struct Rim {
  double blur = 0, strength = 0;
  bool operator==(const Rim&) const = default;
};

struct Glyph {
  Ref<Texture> picture;  // null for blanks
  Rect box;              // of the picture, from the pen's place on the line's base
  double advance = 0;
};

// Letters by font, size and style, made at first use and kept in common pages, so that texts are drawn in batches.
class Fonts {
 public:
  Fonts();
  ~Fonts();

  // The first one also serves for names that nobody knows. Throws when the file is no font.
  void add(const std::string& name, const std::string& path);
  // Letters cut from a texture, described as <char id x y width height xoffset yoffset xadvance/> rows.
  void add(const std::string& name, Ref<Texture> texture, const XmlElement& descriptor);

  const Glyph& glyph(const TextFormat& format, char32_t letter, const Rim* rim = nullptr);
  double ascent(const TextFormat& format) const;
  double lineHeight(const TextFormat& format) const;

  // Pixels of the screen for one unit of text: letters are drawn in their true size.
  void setScale(double scale);
  double scale() const { return scale_; }
  unsigned generation() const { return generation_; }  // changes when all glyphs were thrown away

 private:
  struct Face;
  struct Bitmap {
    std::unordered_map<char32_t, Glyph> letters;
    double size, lineHeight, base;
  };
  Face* faceOf(const std::string& name) const;
  const Bitmap* bitmapOf(const std::string& name) const;
  Glyph render(Face& face, const TextFormat& format, int pixels, char32_t letter, const Rim* rim);
  Ref<Texture> keep(int width, int height, const Bytes& coverage);
  void clear();

  void* library_ = nullptr;
  std::unordered_map<std::string, std::unique_ptr<Face>> faces_;
  Face* first_ = nullptr;
  std::unordered_map<std::string, Bitmap> bitmaps_;
  std::unordered_map<uint64_t, Glyph> glyphs_;
  std::vector<Rim> rims_;
  std::vector<Ref<TexturePage>> pages_;
  int penX_ = 0, penY_ = 0, rowHeight_ = 0;
  double scale_ = 1;
  unsigned generation_ = 0;
};
