/*
 * Opens the coach match screen and decides what going back does while its map is out of use.
 */
#include "runtime/Feature.h"

#include "module/coachMatch/CoachMatchView.h"

namespace {
struct CoachMatchMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<CoachMatchView>(*this); }

  // The rules have a button of their own.
  void back(ModuleName toModule) override {
    auto& screen = view<CoachMatchView>();
    if (screen.ui()->visible && screen.ui()->touchable) return BaseMediator::back(toModule);
    // Reached when the map is hidden or can't be touched. If the sweeps aren't visible either, the
    // call does nothing.
    if (screen.sweeps().ui()->visible) screen.sweeps().leave();
  }
};
}  // namespace

const Feature coachMatchFeature =
    screen<CoachMatchMediator, CoachMatchProxy>({.stem = "CoachMatch", .title = "教练赛", .life = Feature::eachLogin});
