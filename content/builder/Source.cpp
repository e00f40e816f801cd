/*
 * Parses an XML file and keeps its text as well, so that an offset from pugixml can be turned into
 * folder, file and line.
 */
#include "builder/Source.h"

#include <algorithm>

#include "builder/Disk.h"

Source::Source(const std::filesystem::path& path)
    : name_((path.parent_path().filename() / path.filename()).string()), text_(disk::readText(path)) {
  auto result = document_.load_buffer(text_.data(), text_.size(), pugi::parse_default, pugi::encoding_utf8);
  if (!result) throw SourceError(lineAt(result.offset), result.description());
}

std::string Source::place(pugi::xml_node node) const { return lineAt(node.offset_debug()); }

std::string Source::lineAt(ptrdiff_t offset) const {
  auto end = text_.begin() + std::clamp<ptrdiff_t>(offset, 0, static_cast<ptrdiff_t>(text_.size()));
  return name_ + ":" + std::to_string(1 + std::count(text_.begin(), end, '\n'));
}
