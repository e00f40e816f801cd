#pragma once
#include "model/DreamCup.h"
#include "runtime/BaseView.h"

// The draw: each manager turns a card, and what is left after ten seconds is dealt at random.
class CupMatchCardView : public BaseView {
 public:
  explicit CupMatchCardView(BaseMediator& mediator);

 private:
  struct Card {
    Ref<Button> button;
    bool isTurned = false;
  };
  void dealCards();
  void choose(int index);
  void showCards();
  void check();

  CupDraw& draw_;
  std::array<Card, cupSeats> cards_;
  int secondsLeft_ = 10;
  TimerId clock_ = 0;
};
