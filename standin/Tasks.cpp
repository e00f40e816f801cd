#include "standin/Tasks.h"

#include <algorithm>

#include "model/table/AchievementVO.h"
#include "standin/Account.h"

// Of each type the first is done and the third rewarded, as is that for a player with three stars, and the others are
// on their way, unless he has just begun.
Tasks::Tasks(Account& account) {
  constexpr int threeStars = 13;
  std::map<int, int> count;
  for (const auto& row : rows<AchievementVO>()) {
    if (row->type > plot) continue;
    auto task = all.emplace_back(make<DailyQuestDTO>());
    int place = count[row->type]++;
    task->xmlId = row->id;
    if (!account.isVeteran) continue;
    if (place == 0) task->currState = DailyQuestDTO::done;
    if ((place == 2 && row->type != plot) || row->id == threeStars) task->currState = DailyQuestDTO::rewarded;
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

void Tasks::advance(Type type, Operation operation, int opponent) {
  for (const auto& task : all) {
    auto row = AchievementCache::getAchievementById(task->xmlId);
    if (row->type == type && row->operaterType == operation && (!opponent || row->subType == opponent))
      reach(row->id, task->currValue + 1);
  }
}

void Tasks::reach(int id, int value) {
  auto task = *std::ranges::find(all, id, &DailyQuestDTO::xmlId);
  if (task->currState != DailyQuestDTO::underWay) return;
  int wanted = AchievementCache::getAchievementById(id)->operaterValue;
  task->currValue = std::min(value, wanted);
  if (value >= wanted) task->currState = DailyQuestDTO::done;
}
