/*
 * Sets a list's layout for one of three directions, and puts a list in the place of a layout's
 * sample rows.
 */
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

Ref<WidgetList> WidgetList::inPlaceOf(Container& rows) {
  // From the first row's bottom to the second's top: a row ending at 50 and one at 60 give 10.
  double gap = rows.count() < 2 ? 0 : rows.at(1)->y - rows.at(0)->boundsInParent().bottom();
  auto list = make<WidgetList>(rows.width(), rows.height(), gap);
  list->name = rows.name;
  list->place(rows.x, rows.y);
  // Comes last, as the rows' size and place are read before they go.
  if (auto parent = rows.parent()) parent->replace(rows, list, true);
  return list;
}
