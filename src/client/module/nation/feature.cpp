/*
 * Registers the national teams' screen with its proxy, and decides from the answer to an unlock
 * whether to leave it.
 */
#include "runtime/Feature.h"

#include "model/Cmd.h"
#include "module/nation/NationProxy.h"
#include "module/nation/NationView.h"
#include "quick/prompts.h"

namespace {
class NationMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<NationView>(*this); }
  std::vector<SocketInterest> listSocketInterests() override {
    return {{Cmd::UNLOCK_TEAM_FOREVER, handler<&NationMediator::onTaken>(this)}};
  }

 private:
  // Zero means that no team was taken: the screen stays open and a prompt asks to try again. Any
  // other id leads back.
  void onTaken(int teamId) { teamId ? back() : Quick::openPrompt("执教失败，请重试"); }
};
}  // namespace

const Feature nationFeature =
    screen<NationMediator, NationProxy>({.stem = "Nation", .title = "国家选择", .life = Feature::eachLogin});
