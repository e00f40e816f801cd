#pragma once
#include "components/Components.h"

namespace Quick {

// A grid in the place of three samples: "player1", the one beside it and the one below it.
inline Ref<WidgetList> playerGrid(Container& place) {
  constexpr double edges = 8;
  auto first = place.child<Node>("player1"), right = place.child<Node>("player2"), below = place.child<Node>("player3");
  auto list = make<WidgetList>(place.width() + edges, place.height() + edges, 0, WidgetList::GRID);
  list->name = place.name;
  list->layout.gapAcross = right->x - first->x - first->width();
  list->layout.gapDown = below->y - first->y - first->height();
  place.removeAll(true);
  return place.add(list);
}

}  // namespace Quick
