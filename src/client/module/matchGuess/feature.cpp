/*
 * Registers the stake screen with a mediator whose back step first returns from the line-ups or
 * the last result to the fixture, and leaves the screen only from there.
 */
#include "runtime/Feature.h"

#include "module/matchGuess/MatchGuessView.h"

namespace {
struct MatchGuessMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<MatchGuessView>(*this); }
  void back(ModuleName toModule) override {
    if (!view<MatchGuessView>().backToDetail()) BaseMediator::back(toModule);
  }
};
}  // namespace

const Feature matchGuessFeature =
    screen<MatchGuessMediator, MatchGuessProxy>({.stem = "MatchGuess", .title = "竞猜", .life = Feature::eachLogin});
