#pragma once
#include "model/table/Table.h"

// What the bag can make of an item.
struct CompositionInfo : Record {
  static constexpr TableForm table{"compositionInfo", "composition", Form::lenient};
  int id = 0;
  int itemId = 0, number = 0;  // what it takes
  int targetItemID = 0, targetNumber = 0;
  int probability = 0;     // of success, per cent
  int diamondsNumber = 0;  // that make it certain, for each item made
  Fields fields() const override {
    FIELDS(id, itemId, number, targetItemID, targetNumber, probability, diamondsNumber);
  }
};
