/*
 * Picks the activities whose show window is open at a given time, reading both ends from their
 * texts on each call.
 */
#include "model/table/ActivityVO.h"

#include "utils/format.h"

namespace {
bool isOnShow(const ActivityVO& activity, double time) {
  try {
    return TimeUtil::parseString(activity.showStartTime) < time && time < TimeUtil::parseString(activity.showEndTime);
  } catch (const std::invalid_argument&) {
    // A time that can't be parsed hides its own row and doesn't end the search.
    return false;
  }
}
}  // namespace

std::vector<Ref<ActivityVO>> ActivityStatic::getActivityOnShow(double time) {
  std::vector<Ref<ActivityVO>> found;
  for (const auto& activity : rows<ActivityVO>())
    if (isOnShow(*activity, time)) found.push_back(activity);
  return found;
}
