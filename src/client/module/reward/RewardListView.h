#pragma once
#include "model/RewardVO.h"
#include "runtime/BaseView.h"

// Experience and items, to be claimed once or doubled.
class RewardListView : public BaseView {
 public:
  RewardListView(BaseMediator& mediator, const RewardVO& reward);

 private:
  Ref<Container> nextSlot(const std::string& name, const std::string& content);  // null when all are taken
  void onTriggered(const std::string& button);

  int slots_ = 0;
};
