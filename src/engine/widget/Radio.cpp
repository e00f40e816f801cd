/*
 * Turning on a grouped radio first turns off the other grouped ones under its parent, while a tap
 * turns on and never off.
 */
#include "widget/Radio.h"

void Radio::setSelected(bool selected) {
  // Keeps this radio alive through the calls below.
  auto self = weak_from_this().lock();
  if (selected && isGrouped && parent()) {
    auto others = parent()->children();
    for (const Ref<Node>& other : others) {
      auto radio = std::dynamic_pointer_cast<Radio>(other);
      if (radio && radio.get() != this && radio->isGrouped) radio->ButtonWidget::setSelected(false);
    }
  }
  ButtonWidget::setSelected(selected);
}

void Radio::tapped() {
  auto self = weak_from_this().lock();
  setSelected(true);
  ButtonWidget::tapped();
}
