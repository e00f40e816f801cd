#pragma once
#include "runtime/BaseMediator.h"

// Asks whether the player `data` shall join for his item. It lies over the screen from which it was opened.
class UnlockMediator : public BaseMediator {
 public:
  explicit UnlockMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  void back(const std::string& toModule = "") override;
};
