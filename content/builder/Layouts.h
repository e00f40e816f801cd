#pragma once
#include "builder/PackSource.h"

constexpr size_t sampleIndex = 20;  // in a child record; the game reads nothing there

// A picture that has a file of its own.
struct Picture {
  std::string path;  // without its ending
  Drawing drawing;
};

// Turns the XML of a layout pack into the layout data that the game reads. README.md tells how it is written.
class Layouts : public Expander {
 public:
  // `common` holds the templates and text styles that every pack may use.
  Layouts(const std::filesystem::path& common, Drawings& drawings);

  bool samples = false;  // whether records carry what their `sample` says, for a preview

  // Images that a pack uses without drawing them come from `shared`, the pack that is always loaded.
  PackSource read(const std::filesystem::path& file, const PackSource* shared = nullptr);

  std::vector<Picture> readPictures(const std::filesystem::path& file);  // <picture path="…"> with a drawing in it
  void readXml(const std::filesystem::path& file, pugi::xml_document& into);  // anything else that is written out

 protected:
  pugi::xml_node group(pugi::xml_node into, const Variables& variables) override;
  bool knows(std::string_view name) const override { return drawings_.hasTemplate(name); }
  void mark(pugi::xml_node made, const Source& source, pugi::xml_node from) override;

 private:
  friend class PackCompiler;
  std::shared_ptr<const Source> common_;
  Drawings& drawings_;
  bool marks_ = true;
  std::map<std::string, Variables, std::less<>> styles_;
};
