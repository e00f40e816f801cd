#include "standin/Tasks.h"

#include "model/table/AchievementVO.h"
#include "standin/Account.h"

// Of each type the first is done and the third rewarded, and the others are on their way, unless he has just begun.
Tasks::Tasks(Account& account) {
  std::map<int, int> count;
  for (const auto& row : rows<AchievementVO>()) {
    if (row->type > plot) continue;
    auto task = all.emplace_back(make<DailyQuestDTO>());
    int place = count[row->type]++;
    task->xmlId = row->id;
    if (!account.isVeteran) continue;
    if (place == 0) task->currState = DailyQuestDTO::done;
    if (place == 2 && row->type != plot) task->currState = DailyQuestDTO::rewarded;
    bool complete = task->currState != DailyQuestDTO::underWay;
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

void Tasks::advance(Operation operation, int opponent) {
  for (const auto& task : all) {
    auto row = AchievementCache::getAchievementById(task->xmlId);
    if (row->operaterType != operation || (opponent && row->subType != opponent) ||
        task->currState != DailyQuestDTO::underWay)
      continue;
    if (++task->currValue >= row->operaterValue) task->currState = DailyQuestDTO::done;
  }
}
