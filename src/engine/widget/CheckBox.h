#pragma once
#include "widget/ButtonWidget.h"

// An icon that shows whether it is on, with a label beside it.
class CheckBox : public ButtonWidget {
 public:
  CheckBox() { isToggle = true; }
};
