/*
 * Finds a level's row by its place: level 1 is the first row of the quality, so the table must
 * list levels in ascending order without gaps.
 */
#include "model/table/TacticsBookVO.h"

Ref<TacticsBookLevelVO> TacticsStatic::getTacticsBookLevelsByQualityAndLevel(int quality, int level) {
  auto& levels = getTacticsBookLevelsByQuality(quality);
  return level >= 1 && level <= static_cast<int>(levels.size()) ? levels[level - 1] : nullptr;
}
