#pragma once
#include "model/PlayerVO.h"
#include "runtime/BaseView.h"
#include "stage3d/ShownPlayer.h"

// The showcase: one player on the grass beside his card. A drag turns him; a tap makes him speak and act.
class Player2DDetailView : public BaseView {
 public:
  explicit Player2DDetailView(BaseMediator& mediator);
  void release() override;

 private:
  void show(const PlayerVO& player);
  void updateLayout() override;
  void welcome();
  void speak();
  void act();

  const Ref<Container> left_, top_;
  const Ref<TextField> speech_;
  const Point leftAt_;
  const bool recruited_;
  std::optional<ShownPlayer> player_;
  std::vector<std::string> speakWords_;  // ids of texts
  size_t line_ = 0, action_ = 1;
};
