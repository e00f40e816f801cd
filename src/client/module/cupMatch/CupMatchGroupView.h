#pragma once
#include "module/cupMatch/ShareChatUI.h"
#include "runtime/BaseView.h"

// The bracket, drawn from `DreamCup`: seats, scores, the clock to the next match, and the claim.
class CupMatchGroupView : public BaseView {
 public:
  explicit CupMatchGroupView(BaseMediator& mediator);
  void openView() override;

 private:
  void showSeats();
  void updateScore();
  void announce();
  void updateTimer(double serverTime);
  void startCountdown(int frame);
  void playInMiddle(const Ref<Clip>& clip, const std::string& clipName);
  Ref<Container> seat(int index) const { return ui()->child<Container>("A" + std::to_string(index + 1) + "Spr"); }

  ShareChatUI chat_;
  std::unique_ptr<Scope> countdown_;  // of the last five seconds
  Ref<Clip> digits_;
  bool isOpened_ = false;
};
