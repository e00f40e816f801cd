/*
 * Registers the tactics upgrade screen with its proxy and a mediator that builds the view from
 * itself.
 */
#include "runtime/Feature.h"

#include "module/tacticsUpgrade/TacticsUpgradeView.h"

namespace {
struct TacticsUpgradeMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<TacticsUpgradeView>(*this); }
  // Ignores the name it is given: the way back leads to the module that this screen was opened
  // from.
  void back(ModuleName) override { BaseMediator::back(fromModule()); }
};
}  // namespace

const Feature tacticsUpgradeFeature =
    screen<TacticsUpgradeMediator, TacticsUpgradeProxy>({.stem = "TacticsUpgrade",
                                                         .title = "战术升级",
                                                         .isRemoveCommand = true,
                                                         .isCloseAllModuleWhenOpen = false,
                                                         .isHideAllModuleWenOpen = true});
