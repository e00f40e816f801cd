#include "Content.h"

namespace {
constexpr const char* sharedPack = "domainLib";
}

Content::Content(std::filesystem::path folder)
    : folder_(std::move(folder)), drawings_(folder_ / "art"), layouts_(folder_ / "ui" / "common.xml", drawings_) {}

const PackSource& Content::pack(const std::string& name) {
  auto found = packs_.find(name);
  if (found != packs_.end()) return found->second;
  const PackSource* shared = name == sharedPack ? nullptr : &pack(sharedPack);
  return packs_[name] = layouts_.read(folder_ / "ui" / (name + ".xml"), shared);
}

void Content::build(const std::filesystem::path&) {}
