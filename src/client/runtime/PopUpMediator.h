#pragma once
#include "runtime/BaseMediator.h"

// A dialog with a module of its own. It lies over the screen from which it was opened, and leads back to it.
class PopUpMediator : public BaseMediator {
 public:
  PopUpMediator(std::string name, Ref<OpenBody> body);
  void back(const std::string& toModule = "") override;
};
