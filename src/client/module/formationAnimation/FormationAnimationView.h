#pragma once
#include "model/PlayerVO.h"
#include "runtime/BaseView.h"

// The manager's own players are dealt as cards before he lines them up. A tap skips it.
class FormationAnimationView : public BaseView {
 public:
  explicit FormationAnimationView(BaseMediator& mediator);

 private:
  void turnCards();
  void handOver();

  const Ref<Clip> clip_;
  std::vector<Ref<Container>> cards_;  // in the order of the slots
  bool turned_ = false, handedOver_ = false;
};
