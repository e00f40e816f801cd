#pragma once
#include "runtime/PopUpMediator.h"

// Asks whether the player `data` shall join for his item. It lies over the screen from which it was opened.
class UnlockMediator : public PopUpMediator {
 public:
  explicit UnlockMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
};
