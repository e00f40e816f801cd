#pragma once
#include "runtime/BaseMediator.h"

// A module, declared once, in the feature.cpp of its folder. Nobody needs to name that file elsewhere.
//
//   const Feature bagFeature = screen<BagView, BagProxy>({.stem = "Bag", .title = "包裹", .life = Feature::eachLogin});
class Feature : public Declaration {
 public:
  using CreateProxy = Ref<BaseProxy> (*)(const Declaration&);
  using CreateMediator = Ref<BaseMediator> (*)(const Declaration&, Ref<OpenBody>);
  Feature(Declaration declaration, CreateProxy createProxy, CreateMediator createMediator);
  Feature(const Feature&) = delete;

  ModuleName name() const { return ModuleName::ofStem(stem); }
  const CreateProxy createProxy;
  const CreateMediator createMediator;  // null: it has no screen
};

const std::vector<const Feature*>& features();  // in the order of `moduleStems`
const Feature* findFeature(ModuleName name);    // null when there is none

namespace detail {
template <class Proxy>
Ref<BaseProxy> createProxy(const Declaration& declaration) {
  if constexpr (std::is_same_v<Proxy, BaseProxy>)
    return make<BaseProxy>(declaration.stem + "Proxy");
  else
    return make<Proxy>();
}

template <class View>
struct PlainMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<View>(*this); }
};
}  // namespace detail

// `Screen` is the view, or the mediator where the feature needs one of its own.
template <class Screen, class Proxy = BaseProxy>
Feature screen(Declaration declaration) {
  using Mediator = std::conditional_t<std::is_base_of_v<BaseMediator, Screen>, Screen, detail::PlainMediator<Screen>>;
  return {std::move(declaration), detail::createProxy<Proxy>,
          [](const Declaration& own, Ref<OpenBody> body) -> Ref<BaseMediator> { return make<Mediator>(own, body); }};
}

// A module that only hears the server.
template <class Proxy>
Feature withoutScreen(Declaration declaration) {
  return {std::move(declaration), detail::createProxy<Proxy>, nullptr};
}
