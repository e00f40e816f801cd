/*
 * Walks once through the text, cutting counted pieces off its front, and enters each image it can
 * split into the list under its name.
 */
#include "load/ResourceConfig.h"

#include "base/Number.h"
#include "base/Text.h"

namespace {
std::string take(std::string_view& rest, int length) {
  // substr stops at the end of the text, so a length that is too large yields what is left, and a
  // negative one nothing.
  std::string part(rest.substr(0, std::max(length, 0)));
  rest.remove_prefix(part.size());
  return part;
}
}  // namespace

void readResourceConfig(std::string_view rest, ResourceList& list) {
  while (rest.size() >= 4) {
    int nameLength = number::toInt(take(rest, 4));
    if (nameLength <= 0) return;
    take(rest, nameLength);
    int count = number::toInt(take(rest, 5));
    for (int i = 0; i < count && !rest.empty(); i++) {
      int length = number::toInt(text::replaceFirst(take(rest, 6), "--", ""));
      // "a:120,80,2;\n" becomes "a,120,80,2" and so four parts. A later entry of the same name
      // replaces the earlier one.
      std::string entry = text::replaceFirst(take(rest, length), "-", "");  // name:width,height,kind;
      entry = text::replaceFirst(text::replaceFirst(entry, ":", ","), ";\n", "");
      auto parts = text::split(entry, ",");
      if (parts.size() < 4) continue;
      list.images[parts[0]] = {double(number::toInt(parts[1])), double(number::toInt(parts[2])),
                               number::toInt(parts[3])};
    }
  }
}
