#pragma once
#include "model/RewardVO.h"
#include "runtime/BaseView.h"

// Four cards, dealt face down. The stars say how many he may turn; the others he may buy.
class RewardCardsView : public BaseView {
 public:
  RewardCardsView(BaseMediator& mediator, const Ref<RewardVO>& reward);

 private:
  struct Card {
    Ref<Button> button;
    Ref<Clip> flip;
    Ref<Container> face;
    bool turned = false, granted = false;
  };
  void deal();
  void onTriggered(const Node& target);
  void playFanpai(const RewardVO::Flip& flip);
  void turn(Card& card, const Ref<RewardItemVO>& item);
  void turnRest();
  void grant(Card& card);
  void showFlipsLeft();

  const Ref<RewardVO> reward_;
  int flipsLeft_;
  std::vector<Ref<RewardItemVO>> hidden_;  // what no card shows yet
  std::vector<Card> cards_;
  const Ref<Clip> deal_;
  const Ref<Button> leave_, openAll_;
};
