#pragma once
#include "module/worldCupFinals/WorldCupFinalsProxy.h"
#include "runtime/BaseView.h"

// The world cup's bracket on two tabs: one group at a time, and the last four.
class WorldCupFinalsView : public BaseView {
 public:
  explicit WorldCupFinalsView(BaseMediator& mediator);

 private:
  void initData();
  void showBracket();
  void showGroup();
  void showFinals();
  void showManagers(const Container& panel, const FinalsBracket::Slots& slots);
  void showManager(const Container& slot, int64_t roleId);
  void showRewards();
  void setPicture(const Container& holder, const std::string& image, const std::string& picture);
  void onTap(const Node& target);
  WorldCupFinalsProxy& proxy() const;

  const Ref<Container> groupPanel_, finalsPanel_;
  const Ref<Button> groupTab_, finalsTab_;
  FinalsBracket bracket_;                  // empty until this opening's answers have come
  std::array<int, 4> groups_{1, 2, 3, 4};  // the one shown, then those on the three buttons
};
