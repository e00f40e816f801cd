#pragma once
#include "Button.h"

// An icon that shows whether it is on, with a label beside it.
class CheckBox : public Button {
 public:
  CheckBox() { isToggle = true; }
};
