/*
 * Holds prices in diamonds; the rows have no id, so their order tells them apart.
 */
#pragma once
#include "model/table/Table.h"

struct TrainingNumberInfo : Record {
  static constexpr TableForm table{"trainingNumberInfo", "trainingNumber", Form::fixed};
  int needDiamond = 0;
  Fields fields() const override { FIELDS(needDiamond); }
};
