#pragma once
#include "model/table/Table.h"

// What a competition asks for: a manager level, or the price of taking part.
struct JoinConditionLibInfo : Record {
  static constexpr TableForm table{"joinConditionLibInfo", "joinConditionLib", Form::lenient};
  int id = 0, itemLibId = 0;
  std::string name;
  int type = 0, count = 0;
  Fields fields() const override { FIELDS(id, itemLibId, name, type, count); }
};

namespace JoinConditionLibStatic {
inline Ref<JoinConditionLibInfo> getInfoById(int library) { return rowBy<&JoinConditionLibInfo::itemLibId>(library); }
}  // namespace JoinConditionLibStatic
