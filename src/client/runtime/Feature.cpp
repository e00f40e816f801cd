#include "runtime/Feature.h"

namespace {
std::vector<const Feature*>& declared() {
  static std::vector<const Feature*> all;
  return all;
}
}  // namespace

// Proxies hear the server in this order, so it must not depend on the linker.
Feature::Feature(Declaration declaration, CreateProxy createProxy, CreateMediator createMediator)
    : Declaration(std::move(declaration)), createProxy(createProxy), createMediator(createMediator) {
  auto place = [](const Feature* feature) { return std::ranges::find(moduleStems, feature->stem); };
  declared().insert(std::ranges::upper_bound(declared(), place(this), {}, place), this);
}

const std::vector<const Feature*>& features() { return declared(); }

const Feature* findFeature(ModuleName name) {
  auto found = std::ranges::find(features(), name.stem(), &Feature::stem);
  return found == features().end() ? nullptr : *found;
}
