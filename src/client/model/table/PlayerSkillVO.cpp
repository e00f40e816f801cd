/*
 * Looks up what a skill points to: the row of its level and its text.
 */
#include "model/table/PlayerSkillVO.h"

#include "model/PlayerStatic.h"
#include "model/table/DescriptionInfo.h"

// `skillLevel` is no column, so it's 0 until someone sets it.
Ref<SkillLevelInfo> PlayerSkillVO::getSkillLevelInfo() const {
  return PlayerStatic::getSkillLevelInfoBySKillIdAndLevel(id, skillLevel);
}

std::string PlayerSkillVO::getDescriptionStr() const {
  return DescriptionInfoCache::getDescriptionStringById(description);
}
