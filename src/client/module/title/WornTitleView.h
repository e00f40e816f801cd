#pragma once
#include "runtime/BaseView.h"

// The title that another manager wears.
class WornTitleView : public BaseView {
 public:
  explicit WornTitleView(BaseMediator& mediator);
  void show(int titleId);

 private:
  void updateLayout() override;
};
