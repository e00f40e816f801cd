#pragma once
#include "model/table/Table.h"

// What it costs in diamonds to buy something for the n-th time in a day.
struct DiamondBuyingInfo : Record {
  static constexpr TableForm table{"diamondBuyingInfo", "", Form::perRow};
  static constexpr int SAODANG = 3;  // sweeps of coach matches
  static constexpr int SIGN_IN = 5;  // early ones

  int id = 0;
  int type = 0;                      // what is bought
  int minNumber = 0, maxNumber = 0;  // from and to which time
  int costDimond = 0;
  Fields fields() const override { FIELDS(id, type, minNumber, maxNumber, costDimond); }
};

namespace DiamondBuyingInfoXml {
inline Ref<DiamondBuyingInfo> getInfoByTypeAndTimes(int type, int times) {
  return firstOf(rowsBy<&DiamondBuyingInfo::type>(type),
                 [times](const DiamondBuyingInfo& row) { return row.minNumber <= times && times <= row.maxNumber; });
}
}  // namespace DiamondBuyingInfoXml
