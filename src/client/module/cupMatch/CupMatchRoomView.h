#pragma once
#include "module/cupMatch/ShareChatUI.h"
#include "module/cupMatch/proxies.h"
#include "runtime/BaseView.h"

// The waiting room: who is there, and how long it stays open.
class CupMatchRoomView : public BaseView {
 public:
  explicit CupMatchRoomView(BaseMediator& mediator);

 private:
  void renderList();
  void showSlot(int index);
  void showCount(bool withUnit);
  void showClock(double serverTime);
  Ref<Container> slot(int index) const { return ui()->child<Container>("sprRender" + std::to_string(index + 1)); }

  CupMatchRoomProxy& proxy_;
  ShareChatUI chat_;
  const double headX_;  // where a head rests in its slot
};
