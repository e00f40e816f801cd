#pragma once
#include <span>
#include <string>

#include "base/Value.h"
#include "display/Texture.h"

// ".bxa" and ".atf" files; content/FORMATS.md tells their form.
namespace packFile {

bool isPack(std::string_view path);  // by its ending

// The file taken apart, for any thread: {"pages": [[width, height, pixels]…], "textures": [[name, page, x, y, width,
// height, density]…], "layout": bytes}. Throws a FormatError for what is no such file.
Value open(std::span<const uint8_t> file);

// The textures of an opened pack, which gives them its pixels. `path` is where they are read again after the GPU has
// lost them: they aren't kept in memory.
std::vector<Ref<Texture>> textures(const Value& pack, const std::string& path);

}  // namespace packFile
