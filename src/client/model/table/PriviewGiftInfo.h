#pragma once
#include "model/table/Table.h"

// A gift for logging in on so many days.
struct PriviewGiftInfo : Record {
  static constexpr TableForm table{"priviewGiftInfo", "", Form::perRow};
  int id = 0;
  std::string name;
  int logicDate = 0, itemID = 0, count = 0;
  std::string giveDate;
  Fields fields() const override { FIELDS(id, name, logicDate, itemID, count, giveDate); }
};

namespace PriviewGiftInfoCache {
inline const std::vector<Ref<PriviewGiftInfo>>& getPriviewGiftInfoVec() { return rows<PriviewGiftInfo>(); }
}  // namespace PriviewGiftInfoCache
