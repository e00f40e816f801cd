#pragma once
#include <cairo.h>

#include <filesystem>

// The font of the game.
namespace font {
std::filesystem::path file();
cairo_font_face_t* face(bool bold);
}  // namespace font
