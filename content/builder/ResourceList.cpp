/*
 * Appends a header for each pack, with its count of images, and an entry for each image, both led
 * by their length as padded digits.
 */
#include "builder/ResourceList.h"

#include <cstdio>

namespace {
std::string padded(size_t value, int digits) {
  char text[24];
  std::snprintf(text, sizeof text, "%0*zu", digits, value);
  return text;
}
}  // namespace

void ResourceList::add(const PackSource& pack) {
  const std::string name = "-" + pack.name + ":";
  text_ += padded(name.size(), 4) + name + padded(pack.textures.size(), 4) + "\n";
  for (auto& [image, drawing] : pack.textures) {
    // Points into the pack's own textures, so the packs must outlive this list.
    auto& [owner, first] = seen_[image];
    if (first && (first->width != drawing.width || first->height != drawing.height)) {
      throw std::runtime_error("image '" + image + "' has one size in " + owner + " and another in " + pack.name);
    }
    if (!first) owner = pack.name, first = &drawing;
    const std::string entry =
        "-" + image + ":" + std::to_string(drawing.width) + "," + std::to_string(drawing.height) + ",0;\n";
    // The length counts the newline but not the two dashes.
    text_ += padded(entry.size(), 4) + "--" + entry;
  }
}
