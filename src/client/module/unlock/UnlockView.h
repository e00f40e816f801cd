#pragma once
#include "runtime/BaseView.h"

// The player, and how many of his item there are.
class UnlockView : public BaseView {
 public:
  explicit UnlockView(BaseMediator& mediator);
};
