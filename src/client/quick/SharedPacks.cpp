/*
 * Builds shared packs on first request and keeps them by name.
 */
#include "quick/SharedPacks.h"

#include <stdexcept>

Ref<LayoutPack> SharedPacks::find(const std::string& name) {
  // A miss leaves a null entry, so a later call tries again.
  Ref<LayoutPack>& pack = packs_[name];
  if (!pack && domainLib && domainLib->getRawBytes(name)) pack = make<LayoutPack>(name, domainLib);
  return pack;
}

LayoutPack& SharedPacks::pack(const std::string& name) {
  if (auto pack = find(name)) return *pack;
  throw std::runtime_error("the shared pack '" + name + "' isn't loaded");
}
