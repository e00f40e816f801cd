#pragma once
#include <map>

#include "base/Slots.h"
#include "layout/LayoutPack.h"

// The packs that are loaded at the start because many screens draw on them.
class SharedPacks {
 public:
  Ref<AssetStore> domainLib;  // holds them all; null until they have been loaded

  Ref<LayoutPack> find(const std::string& name);  // null when it isn't there
  LayoutPack& pack(const std::string& name);      // throws then
  Ref<Texture> texture(const std::string& name) const { return domainLib ? domainLib->getTexture(name) : nullptr; }

 private:
  std::map<std::string, Ref<LayoutPack>> packs_;
};

namespace Quick {
// Dialogs, prompts, frames of items, digits, flags: what all screens share.
inline LayoutPack& domainPack() { return the<SharedPacks>().pack("domainLib"); }
}  // namespace Quick
