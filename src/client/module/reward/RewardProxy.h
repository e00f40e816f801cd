#pragma once
#include "model/RewardVO.h"
#include "runtime/BaseProxy.h"

// Turns the cards of a match's reward, and claims its list.
class RewardProxy : public BaseProxy {
 public:
  static constexpr int allCards = -1;
  static constexpr Notification<> SETTLED{"REWARD_SETTLED"};                       // claimed or refused: he may leave
  static constexpr Notification<RewardVO::Flip> REWRD_FLIPCARD{"REWRD_FLIPCARD"};  // its item may be `allCards`
  RewardProxy() : BaseProxy("RewardProxy") {}

  void flip(Ref<RewardVO> reward, int card);  // 1 to 4, or `allCards`
  void claim(Ref<RewardVO> reward, bool doubled);
  static void dropIfTaken(const Ref<RewardVO>& reward);
  static bool isShown(int itemId);  // experience has a place of its own

  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onMatchFlipCard(int itemId);
  void OnGetDoubleReward(const Value& granted);
  void onRefused();
  void settle();

  // Of the last request: its answer may come after the screen has closed.
  Ref<RewardVO> reward_ = make<RewardVO>();
  int card_ = 0;
  bool isFree_ = false;  // it is unanswered and costs nothing: the only way out
};
