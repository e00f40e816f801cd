#include "runtime/Feature.h"

#include "model/CurrentMatch.h"
#include "module/reward/RewardCardsView.h"
#include "module/reward/RewardListView.h"
#include "module/reward/RewardProxy.h"
#include "quick/closeBtn.h"

namespace {
// What the last match has earned. There is no way back until he has taken it; if another screen interrupts it, the main
// screen leads here again.
class RewardMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;

  Ref<BaseView> createView() override {
    if (!reward_) return nullptr;
    Quick::enableCloseBtn(reward_->isRefused);
    if (reward_->rewardType() == RewardVO::cards) return make<RewardCardsView>(*this, reward_);
    return make<RewardListView>(*this, reward_);
  }

  std::vector<NotificationInterest> listNotificationInterests() override {
    return {{Module::OPENED, this, &RewardMediator::onOpened}};
  }

  void back(ModuleName) override {
    CurrentMatch& match = the<CurrentMatch>();
    auto next = match.rewardVO == reward_ ? nullptr : match.rewardVO;  // it has come meanwhile
    if (match.matchEnd) match = {.matchEnd = true};  // another may be under way, which he will come back to
    match.rewardVO = next;
    BaseMediator::back();
  }

  void onRemove() override {
    Quick::enableCloseBtn(true);
    if (reward_) RewardProxy::dropIfTaken(reward_);
    BaseMediator::onRemove();
  }

 private:
  // A screen that closes for this one may enable the way back.
  void opened() override {
    auto back = Quick::closeBtn();
    bool mayLeave = back && back->enabled();
    BaseMediator::opened();
    if (scope().ended()) return;
    Quick::enableCloseBtn(mayLeave);
    if (!reward_) timers().after(0, scope(), [this] { BaseMediator::back(); });
  }

  // A screen that doesn't close the others needs the back button too.
  void onOpened(const BaseMediator& other) {
    if (&other != this && other.kind == screen) closeMediator();
  }

  const Ref<RewardVO> reward_ = the<CurrentMatch>().rewardVO;
};
}  // namespace

const Feature rewardFeature = screen<RewardMediator, RewardProxy>(
    {.stem = "Reward", .title = "比赛奖励", .life = Feature::wholeRun, .isUseCache = false});
