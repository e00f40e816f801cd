#pragma once
#include "layout/Stepper.h"
#include "layout/nodes.h"
#include "model/PlayerVO.h"

// Chooses one of the ten experience cards and how many of them a player gets: no more than there are, and no more than
// take him to his highest level.
class ExpCardDialog {
 public:
  ExpCardDialog(Ref<Container> ui, const PlayerVO& player);
  static const std::vector<int>& cards();  // all of them, by item

  int card() const { return card_; }
  int number() const { return number_.value(); }

 private:
  void choose(int card);
  void set(int number);
  void showNumber();

  const Ref<Container> ui_;
  const int experience_;  // that he still lacks
  int card_ = 0, enough_ = 0;
  Stepper number_;
};
