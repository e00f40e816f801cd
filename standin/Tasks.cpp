/*
 * Keeps one quest record for each achievement row of the four types and moves it forward.
 * `advance` picks the records by type, operation and opponent and passes each to `reach`, which
 * sets the value and marks the task as done at its goal. From then on `reach` leaves it alone.
 */
#include "standin/Tasks.h"

#include <algorithm>

#include "model/table/AchievementVO.h"
#include "standin/Account.h"

// Unless he has just begun, he has done what his road, his matches and his players show. The plot's rewards still wait
// for him, and the first of each other type.
Tasks::Tasks(Account& account) {
  constexpr int achieved[] = {3, 8, 10, 11, 13, 19, 22, 23, 24};  // rows of "achievementInfo"
  std::map<int, int> count;
  for (const auto& row : rows<AchievementVO>()) {
    if (row->type > plot) continue;
    auto task = all.emplace_back(make<DailyQuestDTO>());
    int place = count[row->type]++;
    task->xmlId = row->id;
    if (!account.isVeteran) continue;
    if (place == 0) task->currState = DailyQuestDTO::done;
    // Stands after the rule for the first of a type and overrides it: a listed row outside the
    // plot is rewarded even if it is the first.
    if (std::ranges::count(achieved, row->id))
      task->currState = row->type == plot ? DailyQuestDTO::done : DailyQuestDTO::rewarded;
    bool complete = task->currState != DailyQuestDTO::underWay;
    // Places 1, 2 and 3 of a type get a quarter, half and three quarters, rounded down: of 10 that
    // is 2, 5 and 7. Place 4 starts at 0 again.
    task->currValue = complete ? row->operaterValue : row->operaterValue * (place % 4) / 4;
  }
}

DailyQuestDTO::List Tasks::of(Type type) const {
  DailyQuestDTO::List found;
  for (const auto& task : all)
    if (AchievementCache::getAchievementById(task->xmlId)->type == type &&
        (type != plot || task->currState != DailyQuestDTO::rewarded))
      found.push_back(task);
  return DailyQuestDTO::sorted(found);
}

void Tasks::advance(Type type, Operation operation, int opponent) {
  for (const auto& task : all) {
    auto row = AchievementCache::getAchievementById(task->xmlId);
    // Opponent 0 matches all rows, whatever their `subType`.
    if (row->type == type && row->operaterType == operation && (!opponent || row->subType == opponent))
      reach(row->id, task->currValue + 1);
  }
}

void Tasks::reach(int id, int value) {
  // The id has to be one that the constructor took in.
  auto task = *std::ranges::find(all, id, &DailyQuestDTO::xmlId);
  if (task->currState != DailyQuestDTO::underWay) return;
  int wanted = AchievementCache::getAchievementById(id)->operaterValue;
  // The value is set, not added, and capped: 7 of 5 wanted is stored as 5.
  task->currValue = std::min(value, wanted);
  if (value >= wanted) task->currState = DailyQuestDTO::done;
}
