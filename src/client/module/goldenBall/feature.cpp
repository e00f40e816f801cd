/*
 * Registers the golden ball screen with a mediator that remembers which module opened it. Going
 * back leads there unless the caller names another target.
 */
#include "runtime/Feature.h"

#include "module/goldenBall/GoldenBallView.h"
#include "quick/closeBtn.h"

namespace {
class GoldenBallMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<GoldenBallView>(*this); }
  void back(ModuleName toModule = {}) override { BaseMediator::back(toModule.empty() ? opener_ : toModule); }
  void onRemove() override {
    // Undoes what the view's guide switched off, however the screen is left.
    Quick::enableCloseBtn(true);
    BaseMediator::onRemove();
  }

 private:
  // Of the first opening: the return from a player's details opens it again.
  const ModuleName opener_ = fromModule() == "PlayerDetailModule" ? ModuleName() : fromModule();
};
}  // namespace

const Feature goldenBallFeature =
    screen<GoldenBallMediator, GoldenBallProxy>({.stem = "GoldenBall", .title = "金球兑换"});
