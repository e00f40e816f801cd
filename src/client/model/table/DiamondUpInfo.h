#pragma once
#include "model/table/Table.h"

// What five minutes of training cost in diamonds, the n-th time in a day.
struct DiamondUpInfo : Record {
  static constexpr TableForm table{"diamondUpInfo", "", Form::perRow};
  int id = 0, minNumber = 0, maxNumber = 0, endDiamond = 0;
  Fields fields() const override { FIELDS(id, minNumber, maxNumber, endDiamond); }
};

namespace DiamondUpInfoManager {
inline int getCostDiamondByUseTimes(int times) {
  auto row = firstOf(rows<DiamondUpInfo>(),
                     [times](const DiamondUpInfo& row) { return row.minNumber <= times && times <= row.maxNumber; });
  return row ? row->endDiamond : 0;
}
inline int getMaxUseTimes() { return rows<DiamondUpInfo>().empty() ? 0 : rows<DiamondUpInfo>().back()->maxNumber; }
}  // namespace DiamondUpInfoManager
