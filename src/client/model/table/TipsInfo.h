#pragma once
#include "model/table/Table.h"

// What is said while something loads.
struct TipsInfo : Record {
  static constexpr TableForm table{"tipsInfo", "tips", Form::fixed};
  int id = 0, type = 0;
  std::string description;  // of a text
  Fields fields() const override { FIELDS(id, type, description); }
};
