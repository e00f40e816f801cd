/*
 * Finds the installed file of one font family through fontconfig, and provides cairo faces of the
 * same family.
 */
#include "builder/Font.h"

#include <cairo-ft.h>
#include <fontconfig/fontconfig.h>

#include <stdexcept>

namespace {
constexpr const char* family = "WenQuanYi Micro Hei";
}

std::filesystem::path font::file() {
  FcPattern* wanted = FcNameParse(reinterpret_cast<const FcChar8*>(family));
  FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
  FcDefaultSubstitute(wanted);
  FcResult result;
  FcPattern* found = FcFontMatch(nullptr, wanted, &result);
  FcChar8 *path = nullptr, *name = nullptr;
  if (found) {
    FcPatternGetString(found, FC_FILE, 0, &path);
    FcPatternGetString(found, FC_FAMILY, 0, &name);
  }
  // Fontconfig answers with the nearest font when the wanted one is missing, so the family has to
  // be compared.
  if (!path || std::string_view(reinterpret_cast<char*>(name)) != family) {
    throw std::runtime_error(std::string("the font ") + family + " isn't installed (fonts-wqy-microhei)");
  }
  // The path belongs to the pattern and must be copied before that is destroyed.
  std::filesystem::path result_path = reinterpret_cast<char*>(path);
  FcPatternDestroy(found);
  FcPatternDestroy(wanted);
  return result_path;
}

cairo_font_face_t* font::face(bool bold) {
  auto make = [](bool bold) {
    cairo_font_face_t* face = cairo_toy_font_face_create(family, CAIRO_FONT_SLANT_NORMAL,
                                                         bold ? CAIRO_FONT_WEIGHT_BOLD : CAIRO_FONT_WEIGHT_NORMAL);
    return face;
  };
  // Both faces are made at the first call and kept; callers get no reference of their own.
  static cairo_font_face_t* const faces[] = {make(false), make(true)};
  return faces[bold];
}
