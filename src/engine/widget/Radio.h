#pragma once
#include "widget/ButtonWidget.h"

// One of those in its container, of which one at most is on. With its icon placed by hand, behind the label, it is a
// tab.
class Radio : public ButtonWidget {
 public:
  bool isGrouped = true;  // false: it has left the others
  void setSelected(bool selected) override;

 protected:
  void tapped() override;
};
