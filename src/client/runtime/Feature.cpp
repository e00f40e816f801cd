#include "runtime/Feature.h"

const Feature* findFeature(std::string_view moduleName) {
  for (const Feature& feature : features())
    if (feature.stem == ModuleName::stem(moduleName)) return &feature;
  return nullptr;
}

std::string ModuleName::stem(std::string_view name) {
  for (std::string_view suffix : {"Module", "Mediator", "Proxy", "Command"})
    if (name.ends_with(suffix)) return std::string(name.substr(0, name.size() - suffix.size()));
  return std::string(name);
}
