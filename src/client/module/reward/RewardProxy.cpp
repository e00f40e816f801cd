/*
 * Sends flips and claims to the game server and turns the answers into notifications for the
 * reward screen. The answer to a flip brings only an item id, so the reward and the card asked for
 * are kept here until it comes. A refusal of a free request marks the reward as refused and sends
 * SETTLED, which opens the way out.
 */
#include "module/reward/RewardProxy.h"

#include "model/Cmd.h"
#include "model/refusal.h"
#include "quick/matchRoad.h"
#include "quick/rewardTips.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"

std::vector<SocketInterest> RewardProxy::listSocketInterests() {
  return {{Cmd::MATCH_FLIPCARD, handler<&RewardProxy::onMatchFlipCard>(this)},
          {Cmd::GET_DOUBLE_REWARD, handler<&RewardProxy::OnGetDoubleReward>(this)}};
}

std::vector<NotificationInterest> RewardProxy::listNotificationInterests() {
  return {{NativeEvent::SERVER_REFUSED, this, &RewardProxy::onRefused},
          {ModuleManager::NOT_OPENED, [](const ModuleName& module) {
             if (module != "RewardModule") return;
             the<CurrentMatch>().rewardVO = nullptr;  // or the main screen would lead here again
             Module::OpenModule("MainScreenModule");
           }}};
}

void RewardProxy::flip(Ref<RewardVO> reward, int card) {
  // The fields change only once the request has gone through. If it fails, they still describe the
  // earlier request, and onRefused works on that one.
  if (!request(Cmd::MATCH_FLIPCARD, Value::list({card, reward->type}))) return onRefused();
  reward_ = std::move(reward);
  card_ = card;
  // Opening all cards isn't free, so its refusal doesn't count as a refusal of the reward.
  isFree_ = card != allCards;
}

void RewardProxy::claim(Ref<RewardVO> reward, bool doubled) {
  if (!request(Cmd::GET_DOUBLE_REWARD, doubled ? 2 : 1)) return onRefused();
  reward_ = std::move(reward);
  isFree_ = !doubled;
}

void RewardProxy::dropIfTaken(const Ref<RewardVO>& reward) {
  auto& held = the<CurrentMatch>().rewardVO;
  // Compares the objects themselves: a newer reward that has taken this one's place stays, and so
  // does one still pending.
  if (held == reward && !reward->isPending) held = nullptr;
}

bool RewardProxy::isShown(int itemId) {
  constexpr int prestige = 1002, trainerExperience = 1030;
  return itemId != prestige && itemId != trainerExperience;
}

void RewardProxy::onMatchFlipCard(int itemId) {
  isFree_ = false;
  reward_->isRefused = false;  // it wasn't the last word
  // Resetting card_ means that an answer with no flip before it carries card 0, for which the view
  // turns no single card.
  RewardVO::Flip flip{std::exchange(card_, 0), itemId};
  reward_->flips.push_back(flip);
  Module::SendNotification(REWRD_FLIPCARD, flip);
}

void RewardProxy::OnGetDoubleReward(const Value& granted) {
  for (const Value& item : granted.items())
    if (int id = item["itemId"].toInt(); isShown(id)) Quick::AddRewardTip(id, item["num"].toInt(), true);
  // Clears isPending, without which dropIfTaken below would keep the reward.
  settle();
  if (Module::IsOpenModule("RewardModule"))
    Quick::afterReward();
  else
    dropIfTaken(reward_);
}

// By a message, or by no answer: then the next tap finds the last one still open.
void RewardProxy::onRefused() {
  // The flag is cleared even if the screen is closed, so one request is refused once at most.
  if (!std::exchange(isFree_, false) || !Module::IsOpenModule("RewardModule")) return;
  reward_->isRefused = true;
  Module::SendNotification(SETTLED);
}

void RewardProxy::settle() {
  isFree_ = reward_->isPending = false;
  Module::SendNotification(SETTLED);
}
