#include "module/reward/RewardProxy.h"

#include "model/Cmd.h"
#include "quick/matchRoad.h"
#include "quick/rewardTips.h"
#include "runtime/Module.h"

std::vector<SocketInterest> RewardProxy::listSocketInterests() {
  return {{Cmd::MATCH_FLIPCARD, handler<&RewardProxy::onMatchFlipCard>(this)},
          {Cmd::GET_DOUBLE_REWARD, handler<&RewardProxy::OnGetDoubleReward>(this)}};
}

void RewardProxy::flip(Ref<RewardVO> reward, int card) {
  if (!request(Cmd::MATCH_FLIPCARD, Value::list({card, reward->type}))) return;
  reward_ = std::move(reward);
  card_ = card;
}

void RewardProxy::claim(Ref<RewardVO> reward, bool doubled) {
  if (request(Cmd::GET_DOUBLE_REWARD, doubled ? 2 : 1)) reward_ = std::move(reward);
}

void RewardProxy::dropIfTaken(const Ref<RewardVO>& reward) {
  auto& held = the<CurrentMatch>().rewardVO;
  if (held == reward && !reward->isPending) held = nullptr;
}

bool RewardProxy::isShown(int itemId) {
  constexpr int prestige = 1002, trainerExperience = 1030;
  return itemId != prestige && itemId != trainerExperience;
}

void RewardProxy::onMatchFlipCard(int itemId) {
  RewardVO::Flip flip{std::exchange(card_, 0), itemId};
  reward_->flips.push_back(flip);
  Module::SendNotification(REWRD_FLIPCARD, flip);
}

void RewardProxy::OnGetDoubleReward(const Value& granted) {
  for (const Value& item : granted.items())
    if (int id = item["itemId"].toInt(); isShown(id)) Quick::AddRewardTip(id, item["num"].toInt(), true);
  reward_->isPending = false;
  if (Module::IsOpenModule("RewardModule"))
    Quick::afterReward();
  else
    dropIfTaken(reward_);
}
