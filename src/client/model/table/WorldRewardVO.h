#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

// What the world cup brings: row 1001 in the audition, 1002 in the finals.
struct WorldRewardVO : Record {
  static constexpr TableForm table{"cuprewardInfo", "cupreward", Form::fixed};
  int id = 0, name = 0;
  Items rewards;  // items and counts
  Fields fields() const override { FIELDS(id, name, rewards); }
};

namespace WorldReward {
inline Ref<WorldRewardVO> getRewardById(int id) { return rowBy<&WorldRewardVO::id>(id); }
}  // namespace WorldReward
