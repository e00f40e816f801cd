#pragma once
#include "components/Components.h"
#include "module/competeJoin/CompeteJoinProxy.h"
#include "runtime/BaseView.h"

// The lobby of the all-star war: the own record, the ladder, and the choice of a line-up.
class CompeteJoinView : public BaseView {
 public:
  explicit CompeteJoinView(BaseMediator& mediator);

 private:
  void onTap(const Node& target);
  void fill();
  void showOwnRecord();
  void showCooldown();
  void passSecond();
  void offerToWatch(const FriendWatchingWarVO& row);
  CompeteJoinProxy& proxy() const;

  const Ref<Container> lobby_;
  Ref<WidgetList> list_;
  TimerId clock_ = 0;
};
