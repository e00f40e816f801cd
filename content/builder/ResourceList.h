#pragma once
#include "builder/PackSource.h"

// The sizes of all images of all packs, so that a screen can be laid out before its pictures have come.
class ResourceList {
 public:
  void add(const PackSource& pack);  // refuses an image whose name has another size elsewhere
  const std::string& text() const { return text_; }

 private:
  std::string text_;
  std::map<std::string, std::pair<std::string, const Drawing*>> seen_;  // by name: its pack and itself
};
