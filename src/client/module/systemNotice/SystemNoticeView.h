#pragma once
#include "components/Components.h"
#include "layout/HoldGestures.h"
#include "model/wire/LoginNoticeVO.h"
#include "runtime/BaseView.h"

// The notices as a list, each with a text that opens below its title.
class SystemNoticeView : public BaseView {
 public:
  explicit SystemNoticeView(BaseMediator& mediator);

 private:
  void onTriggered(Event& event);
  void showTick();
  void copyGroup();

  std::vector<Ref<LoginNoticeVO>> notices_;
  Ref<WidgetList> list_;
  HoldGestures hold_;
};
