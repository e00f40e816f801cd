#pragma once
#include "layout/nodes.h"
#include "widget/CheckBox.h"
#include "widget/ListWidget.h"
#include "widget/ProgressBar.h"
#include "widget/Radio.h"
#include "widget/Slider.h"
#include "widget/TextInput.h"

void addStandardComponents();  // from then on layouts build those widgets from their parts

// A list in one of three directions, without scroll bars.
class WidgetList : public ListWidget {
 public:
  static constexpr std::string_view HORIZONTAL = "Horizontal", VERTICAL = "Vertical", GRID = "Grid";
  WidgetList(double width, double height, double gap = 0, std::string_view direction = VERTICAL);
  // A layout has two sample rows where the list belongs: it is as large as the two together, and has their gap. The
  // second may be an invisible box of whatever height is left.
  static Ref<WidgetList> inPlaceOf(Container& rows);
};
