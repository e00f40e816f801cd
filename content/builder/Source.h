#pragma once
#include <filesystem>
#include <pugixml.hpp>

#include "builder/SourceError.h"

// An XML file that people write; it knows the line of each element.
class Source {
 public:
  explicit Source(const std::filesystem::path& path);

  pugi::xml_node root() const { return document_.document_element(); }
  std::string place(pugi::xml_node node) const;  // "ui/Rank.xml:12"

 private:
  std::string lineAt(ptrdiff_t offset) const;

  std::string name_, text_;
  pugi::xml_document document_;
};
