/*
 * Declares the card screen and its small mediator, which asks for the line-up editor ahead of time
 * through loadNext while the cards are the thing to see.
 */
#include "runtime/Feature.h"

#include "model/Room.h"
#include "module/formationAnimation/FormationAnimationView.h"
#include "runtime/Module.h"

namespace {
struct FormationAnimationMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<FormationAnimationView>(*this); }
  void loadNext() override {
    // Here "open" is false; the view's handOver later opens the same module without that flag,
    // with the same room's data.
    Module::OpenModule("FormationModule",
                       {{"open", false}, {"hasLoadingBar", false}, {"matchData", the<Room>().competeMatchData}});
  }
};
}  // namespace

// The view fades itself out on a tap, so the general tweens are off.
const Feature formationAnimationFeature = screen<FormationAnimationMediator>({.stem = "FormationAnimation",
                                                                              .title = "hide",
                                                                              .useShowTween = false,
                                                                              .useHideTween = false,
                                                                              .frame = {.isTopShow = false}});
