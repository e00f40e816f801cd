#pragma once
#include "components/Components.h"
#include "model/table/ActivityVO.h"
#include "module/activityTemplet/ActivityTempletProxy.h"
#include "runtime/BaseView.h"

// The activities as tabs: the calendar of the sign-in, or what another one is about. Above them the gifts of the first
// days.
class ActivityTempletView : public BaseView {
 public:
  explicit ActivityTempletView(BaseMediator& mediator);
  ~ActivityTempletView() override;

  void showDays();
  void updateDays();
  void updateGifts();
  void openEarlySignDialog(const Value& offer);

 private:
  void showActivity(const Ref<ActivityVO>& activity);
  void onTriggered(const Node& target);
  ActivityTempletProxy& proxy() const;

  const Ref<WidgetList> tabs_, days_, gifts_;
  Ref<Container> dialog_;
};
