#pragma once
#include "model/RewardVO.h"
#include "runtime/BaseView.h"

// Experience and items, to be claimed once or doubled.
class RewardListView : public BaseView {
 public:
  RewardListView(BaseMediator& mediator, Ref<RewardVO> reward);

 private:
  Ref<Container> nextSlot(const std::string& name, const std::string& content);  // null when all are taken
  void onTriggered(const std::string& button);

  const Ref<RewardVO> reward_;
  int slots_ = 0;
};
