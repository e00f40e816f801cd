#pragma once
#include "builder/Layouts.h"
#include "builder/Output.h"

// All sources, and what is made of them.
class Content {
 public:
  explicit Content(std::filesystem::path folder, bool samples = false);  // see Layouts::samples

  const PackSource& pack(const std::string& name);
  Bytes packOf(const std::filesystem::path& layout);  // the file of a layout that isn't the game's
  void build(const std::filesystem::path& out);

 private:
  void addPacks(Output& output);
  void addPictures(Output& output);
  void addParticles(Output& output);
  void addTables(Output& output);
  void addTexts(Output& output);

  std::filesystem::path folder_;
  Drawings drawings_;
  Layouts layouts_;
  std::map<std::string, PackSource> packs_;
};
