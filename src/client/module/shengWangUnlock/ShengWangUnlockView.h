#pragma once
#include "runtime/BaseView.h"

// The players whom the manager's prestige has won, one nation after another: "data" of the opening, a list of
// [team id, player ids…]. Each tap goes on.
class ShengWangUnlockView : public BaseView {
 public:
  explicit ShengWangUnlockView(BaseMediator& mediator);

 private:
  void showNationAndPlayers();
  void announce(const std::string& names);
  void next();

  const Value nations_;
  size_t shown_ = 0;
  const Ref<Container> cards_;
};
