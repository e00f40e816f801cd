/*
 * Turns an achievement's description id and its category number into display texts; category 3
 * reads language text 23003.
 */
#include "model/table/AchievementVO.h"

#include "model/table/DescriptionInfo.h"
#include "utils/texts.h"

std::string AchievementVO::getDescriptionStr() const {
  return DescriptionInfoCache::getDescriptionStringById(description);
}

std::string AchievementVO::getTypeStr() const { return Quick::getLanguage(23000 + type); }
