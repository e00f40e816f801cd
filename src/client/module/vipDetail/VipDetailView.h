#pragma once
#include "components/Components.h"
#include "runtime/BaseView.h"

// The manager's VIP level, what he lacks for the next one, and what each level brings.
class VipDetailView : public BaseView {
 public:
  explicit VipDetailView(BaseMediator& mediator);
  void initVipInfo();

 private:
  void showPrivileges(int level);
  void showPictures(int level);
  void onTriggered(const std::string& button);

  Ref<Container> experience_, privileges_;
  Ref<WidgetList> list_;
  int level_ = 1;  // from which the arrows count: at first the manager's own
};
