/*
 * Makes a disposed row forget its list, which then leaves the selection alone on its taps.
 */
#include "widget/ListRow.h"

void ListRow::dispose() {
  owner_ = nullptr;
  Widget::dispose();
}
