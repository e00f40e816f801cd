#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

// An achievement, or a task of the day.
struct AchievementVO : Record {
  static constexpr TableForm table{"achievementInfo", "achievement", Form::fixed};
  int id = 0;
  std::string name;
  int turnOnOrOff = 0;
  int type = 0;  // its category
  int subType = 0, nextId = 0;
  int operaterType = 0, operaterValue = 0;  // what has to be done, and how often
  Items cycleReward;                        // rewards: type, id, count
  std::string title, description;
  Fields fields() const override {
    FIELDS(id, name, turnOnOrOff, type, subType, nextId, operaterType, operaterValue, cycleReward, title, description);
  }

  std::string getDescriptionStr() const;
  std::string getTypeStr() const;
};

namespace AchievementCache {
inline Ref<AchievementVO> getAchievementById(int id) { return rowBy<&AchievementVO::id>(id); }
}  // namespace AchievementCache
