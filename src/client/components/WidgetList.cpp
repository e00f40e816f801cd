#include "components/Components.h"

WidgetList::WidgetList(double width, double height, double gap, std::string_view direction)
    : ListWidget(width, height) {
  layout.gapAcross = layout.gapDown = gap;
  if (direction == HORIZONTAL) {
    layout.direction = Layout::horizontal;
    horizontalScrollPolicy = ScrollPolicy::on;
  } else if (direction == GRID) {
    layout.direction = Layout::tiles;
    layout.left = layout.top = layout.right = layout.bottom = 4;
    horizontalScrollPolicy = ScrollPolicy::off;
  }
}
