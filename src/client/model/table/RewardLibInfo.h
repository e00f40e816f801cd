#pragma once
#include "model/table/Table.h"

// A reward. The last row of a library is the one that counts.
struct RewardLibInfo : Record {
  static constexpr TableForm table{"rewardLibInfo", "rewardLib", Form::lenient};
  int id = 0, itemLibId = 0;
  std::string name;
  int itemId = 0, count = 0, perDayTime = 0;
  Fields fields() const override { FIELDS(id, itemLibId, name, itemId, count, perDayTime); }
};

namespace RewardLibStatic {
inline Ref<RewardLibInfo> getInfoById(int library) { return rowBy<&RewardLibInfo::itemLibId>(library); }
}  // namespace RewardLibStatic
