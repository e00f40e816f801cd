#pragma once
#include "model/table/Table.h"

// Something in a gift bag: rows of one library belong together.
struct ItemLibVO : Record {
  static constexpr TableForm table{"itemLibInfo", "itemLib", Form::fixed};
  int id = 0, itemLibId = 0;
  std::string name;
  int type = 0, itemId = 0, count = 0, rate = 0;
  Fields fields() const override { FIELDS(id, itemLibId, name, type, itemId, count, rate); }
};
