/*
 * Keeps packs in a list from oldest to newest and drops from the front.
 */
#include "runtime/PackCache.h"

#include <algorithm>

void PackCache::setCache(ModuleName moduleName, Ref<LayoutPack> pack) {
  auto known = std::find_if(packs_.begin(), packs_.end(), [&](const auto& entry) { return entry.first == moduleName; });
  // The pack already held stays and the one passed in is ignored.
  if (known != packs_.end()) return packs_.splice(packs_.end(), packs_, known);
  // With a limit of 2, adding Rank to Bag and Shop drops Bag.
  if (packs_.size() >= limit) packs_.pop_front();
  packs_.emplace_back(moduleName, std::move(pack));
}

Ref<LayoutPack> PackCache::find(ModuleName moduleName) const {
  // Looking up doesn't make an entry newer.
  for (const auto& [name, pack] : packs_)
    if (name == moduleName) return pack;
  return nullptr;
}

void PackCache::dispose(size_t keep) {
  while (packs_.size() > keep) packs_.pop_front();
}

void PackCache::disposeALLNotNames(const std::vector<ModuleName>& keeps) {
  packs_.remove_if(
      [&](const auto& entry) { return std::find(keeps.begin(), keeps.end(), entry.first) == keeps.end(); });
}
