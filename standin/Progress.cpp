/*
 * Remembers the last step of the course and the finished groups of the guide; a veteran starts
 * with all of them finished.
 */
#include "standin/Progress.h"

#include "model/table/GuideCfgVO.h"
#include "standin/Account.h"

namespace {
constexpr int course = 1, skipped = 1155;
}

Progress::Progress(Account& account) {
  if (!account.isVeteran) return;
  lastStep = skipped;
  for (const auto& row : rows<GuideCfgVO>()) finishedGroups.insert(row->group);
}

void Progress::complete(int step) {
  auto row = rowBy<&GuideCfgVO::id>(step);
  if (step == skipped || (row && row->group == course)) lastStep = step;
  if (step == skipped) finishedGroups.insert(course);
  // Only the last row of a group, in table order, finishes it; earlier steps needn't have been
  // reported.
  if (row && row == rowsBy<&GuideCfgVO::group>(row->group).back()) finishedGroups.insert(row->group);
}

bool Progress::isLearning() const { return !finishedGroups.contains(course); }
