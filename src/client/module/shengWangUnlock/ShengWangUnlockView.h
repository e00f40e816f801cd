#pragma once
#include "runtime/BaseView.h"

// The players whom the manager's prestige has won, one nation after another: those that `News` holds. Each tap goes on.
class ShengWangUnlockView : public BaseView {
 public:
  explicit ShengWangUnlockView(BaseMediator& mediator);
  void release() override;

 private:
  void showNationAndPlayers();
  void announce(const std::string& names);
  void next();

  const Ref<Container> cards_;
  Ref<Clip> banner_;  // on the effect layer
};
