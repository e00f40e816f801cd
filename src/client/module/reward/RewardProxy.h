#pragma once
#include "runtime/BaseProxy.h"

// Turns the cards of a match's reward, and claims its list.
class RewardProxy : public BaseProxy {
 public:
  static constexpr int allCards = -1;
  static constexpr Notification<int> REWRD_FLIPCARD{"REWRD_FLIPCARD"};  // the card's item, or `allCards`
  RewardProxy() : BaseProxy("RewardProxy") {}

  bool flip(int card, int rewardKind);  // 1 to 4, or `allCards`
  void claim(bool doubled);
  static bool isShown(int itemId);  // experience has a place of its own

  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onMatchFlipCard(int itemId);
  void OnGetDoubleReward(const Value& granted);
};
