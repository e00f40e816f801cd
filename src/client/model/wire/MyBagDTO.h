#pragma once
#include "base/Record.h"

// A stack of one item.
struct MyBagDTO : Record {
  int64_t id = 0;
  int itemXmlId = 0, amount = 0;
  Fields fields() const override { FIELDS(id, itemXmlId, amount); }
};
