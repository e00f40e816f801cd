/*
 * Registers the fan screen: its mediator, which makes the view, and its proxy.
 */
#include "runtime/Feature.h"

#include "module/playerFan/PlayerFanProxy.h"
#include "module/playerFan/PlayerFanView.h"
#include "quick/Session.h"
#include "quick/closeBtn.h"

namespace {
struct PlayerFanMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override {
    clearMemoryNormal({moduleName()});
    return make<PlayerFanView>(*this);
  }
  void onRemove() override {
    // Whatever state the close button was left in, it works again once this screen goes.
    Quick::enableCloseBtn(true);
    BaseMediator::onRemove();
  }
};
}  // namespace

const Feature playerFanFeature = screen<PlayerFanMediator, PlayerFanProxy>({.stem = "PlayerFan", .title = "球迷赛"});
