/*
 * Turns a raw list into task records and puts them in display order.
 */
#include "model/wire/DailyQuestDTO.h"

#include <algorithm>

DailyQuestDTO::List DailyQuestDTO::read(const Value& tasks) {
  List all;
  // An entry that doesn't convert to a task is left out.
  for (const Value& item : tasks.items())
    if (auto task = item.record<DailyQuestDTO>()) all.push_back(task);
  return all;
}

DailyQuestDTO::List DailyQuestDTO::sorted(const List& tasks) {
  List all;
  for (int state : {done, underWay, rewarded}) {
    auto group = all.size();
    for (const auto& task : tasks)
      if (task->currState == state) all.push_back(task);
    // Sorts just the group added in this pass. Ids compare as text, so 10 comes before 9.
    std::sort(all.begin() + group, all.end(),
              [](const auto& a, const auto& b) { return std::to_string(a->xmlId) < std::to_string(b->xmlId); });
  }
  return all;
}
