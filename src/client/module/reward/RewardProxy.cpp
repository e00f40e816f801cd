#include "module/reward/RewardProxy.h"

#include "model/Cmd.h"
#include "quick/matchRoad.h"
#include "quick/rewardTips.h"
#include "runtime/Module.h"

std::vector<SocketInterest> RewardProxy::listSocketInterests() {
  return {{Cmd::MATCH_FLIPCARD, handler<&RewardProxy::onMatchFlipCard>(this)},
          {Cmd::GET_DOUBLE_REWARD, handler<&RewardProxy::OnGetDoubleReward>(this)}};
}

bool RewardProxy::flip(int card, int rewardKind) {
  return request(Cmd::MATCH_FLIPCARD, Value::list({card, rewardKind}));
}

void RewardProxy::claim(bool doubled) { request(Cmd::GET_DOUBLE_REWARD, doubled ? 2 : 1); }

bool RewardProxy::isShown(int itemId) {
  constexpr int prestige = 1002, trainerExperience = 1030;
  return itemId != prestige && itemId != trainerExperience;
}

void RewardProxy::onMatchFlipCard(int itemId) { Module::SendNotification(REWRD_FLIPCARD, itemId); }

void RewardProxy::OnGetDoubleReward(const Value& granted) {
  for (const Value& item : granted.items())
    if (int id = item["itemId"].toInt(); isShown(id)) Quick::AddRewardTip(id, item["num"].toInt(), true);
  if (Module::IsOpenModule("RewardModule")) Quick::afterReward();
}
