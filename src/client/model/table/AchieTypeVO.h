#pragma once
#include "model/table/Table.h"

// The week's achievement in the coach matches.
struct AchieTypeVO : Record {
  static constexpr TableForm table{"achieTypeInfo", "", Form::perRow};
  int id = 0;
  std::string name;
  int condition = 0, conditionValue = 0;
  Fields fields() const override { FIELDS(id, name, condition, conditionValue); }
};

namespace AchieInfoCache {
inline Ref<AchieTypeVO> getItemVOById(int id) { return rowBy<&AchieTypeVO::id>(id); }
}  // namespace AchieInfoCache
