/*
 * Replaces the key in each achievement's description with its text, once the whole table is read.
 */
#include "model/table/TeamAchievementInfo.h"

#include "model/table/DescriptionInfo.h"

void TeamAchievementInfo::onLoaded() { description = DescriptionInfoCache::getDescriptionStringById(description); }
