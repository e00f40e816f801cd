/*
 * Sizes both looks to the widget, then clips the fill to the share that value has reached, so the
 * fill is cut short and not squeezed.
 */
#include "widget/ProgressBar.h"

ProgressBar::ProgressBar() : background(add(make<Skins>())), fill(add(make<Skins>())) {}

void ProgressBar::arrange() {
  auto state = Skins::stateOf(false, false, isEnabled);
  for (auto& skins : {background, fill}) {
    Node* look = skins->show(state);
    if (look && width_ >= 0) look->setWidth(width_ - 2 * look->x);
    if (look && height_ >= 0) look->setHeight(height_ - 2 * look->y);
  }
  // An empty or reversed range counts as 0.
  double share = maximum > minimum ? std::clamp((value - minimum) / (maximum - minimum), 0.0, 1.0) : 0;
  fill->clip.reset();
  Rect whole = fill->bounds();
  whole.width *= share;
  fill->clip = whole;
}
