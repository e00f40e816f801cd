#pragma once
#include "PackSource.h"

// Turns the XML of a layout pack into the layout data that the game reads. README.md tells how it is written.
class Layouts : public Expander {
 public:
  // `common` holds the templates and text styles that every pack may use.
  Layouts(const std::filesystem::path& common, Drawings& drawings);

  // Images that a pack uses without drawing them come from `shared`, the pack that is always loaded.
  PackSource read(const std::filesystem::path& file, const PackSource* shared = nullptr);

 protected:
  pugi::xml_node group(pugi::xml_node into, const Variables& variables) override;
  void mark(pugi::xml_node made, const Source& source, pugi::xml_node from) override;

 private:
  friend class PackCompiler;
  std::shared_ptr<const Source> common_;
  Drawings& drawings_;
  std::map<std::string, Variables, std::less<>> styles_;
};
