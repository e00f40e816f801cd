#pragma once
#include <list>
#include <string>

#include "base/Slots.h"
#include "runtime/ModuleName.h"

class LayoutPack;

// Keeps the layout packs of the modules that were used last. Whoever still shows something of a pack that goes keeps
// that alive by himself.
class PackCache {
 public:
  size_t limit = 2;  // raised once the start is over

  void setCache(ModuleName moduleName, Ref<LayoutPack> pack);  // a name that is there only becomes the newest
  Ref<LayoutPack> find(ModuleName moduleName) const;
  void dispose(size_t keep = 0);  // the oldest first
  void disposeALLNotNames(const std::vector<ModuleName>& keeps);
  size_t size() const { return packs_.size(); }

 private:
  std::list<std::pair<ModuleName, Ref<LayoutPack>>> packs_;  // oldest first
};
