/*
 * Picks the tutorial step after the last recorded one, falling back to step 1 or to none, 0, by
 * level and finished groups.
 */
#include "model/GuideProgress.h"

#include "model/table/GuideCfgVO.h"

void GuideProgress::resume(int lastStep, int roleLevel) {
  constexpr int end = 1146, lastLevel = 10;
  step = lastStep + 1;
  if (roleLevel > lastLevel) step = 0;
  auto row = rowBy<&GuideCfgVO::id>(step);
  if (!row && !finishedGroups.contains(1)) step = 1;
  if (row && row->group != 1 && finishedGroups.contains(row->group)) step = 0;
  if (step >= end) step = 0;
}
