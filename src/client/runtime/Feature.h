#pragma once
#include <span>

#include "runtime/BaseMediator.h"

// One row of the list of all modules (module/features.cpp).
struct Feature {
  enum Life { fromOpening, eachLogin, wholeRun };  // of the proxy: all but the last end with the login

  std::string_view stem;  // "Rank" of "RankModule"
  std::string_view title;
  Life life = fromOpening;
  Ref<BaseProxy> (*createProxy)() = nullptr;                          // null: it has no data of its own
  Ref<BaseMediator> (*createMediator)(Ref<OpenBody> body) = nullptr;  // null: not built yet, a plain screen says so
};

std::span<const Feature> features();
const Feature* findFeature(std::string_view moduleName);

// What belongs together by its names: "RankModule" ⇄ "Rank" ⇄ "RankProxy", "RankMediator".
namespace ModuleName {
std::string stem(std::string_view name);  // before the last "Module", "Mediator", "Proxy" or "Command"
inline std::string of(std::string_view name) { return stem(name) + "Module"; }
inline std::string proxy(std::string_view name) { return stem(name) + "Proxy"; }
inline std::string mediator(std::string_view name) { return stem(name) + "Mediator"; }
}  // namespace ModuleName
