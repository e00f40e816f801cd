/*
 * Keeps the tasks of an account and answers the requests to list them, finish them for a price and
 * collect what they earn. The state is one Tasks per account, filled from the achievement table
 * when it is made. A task goes from under way to done to rewarded, and a reward is paid only for
 * one that is done. Finished goals also count as points, which open the chests.
 */
#include "model/Cmd.h"
#include "model/table/AchievementVO.h"
#include "model/table/ItemVO.h"
#include "model/wire/DailyQuestDTO.h"
#include "standin/Answers.h"
#include "standin/Players.h"

namespace {
// The values are compared with the type of a table row, so they have to keep these numbers.
enum Type { goals = 1, achievements, records, plot };
constexpr int completeCost = 60, chests = 6, firstChest = 100001, giftBag = 80001;
constexpr int pointsOfGoal = 20, pointsOfChest = 20;

struct Tasks {
  std::vector<Ref<DailyQuestDTO>> all;
  int rounds = 2;  // of goals that are done today
  // Sets only the first chest to claimed; the other five start as false.
  bool claimed[chests] = {true};

  // Of each type the first is done, and the others are on their way.
  Tasks() {
    // How many rows of each type came so far, which gives each task its place within its type.
    std::map<int, int> count;
    for (const auto& row : rows<AchievementVO>()) {
      if (row->type > plot) continue;
      auto task = all.emplace_back(make<DailyQuestDTO>());
      int place = count[row->type]++;
      task->xmlId = row->id;
      // Places 1, 2 and 3 stand at a quarter, a half and three quarters, place 4 at zero again.
      // With a target of 10, place 3 has 30 / 4 = 7.
      task->currValue = place == 0 ? row->operaterValue : row->operaterValue * (place % 4) / 4;
      if (place == 0) task->currState = DailyQuestDTO::done;
      if (place == 2 && row->type != plot) complete(*task, DailyQuestDTO::rewarded);
    }
  }

  static void complete(DailyQuestDTO& task, int state) {
    task.currValue = AchievementCache::getAchievementById(task.xmlId)->operaterValue;
    task.currState = state;
  }

  // What the plot has rewarded is over.
  List of(int type) const {
    List found;
    for (const auto& task : all)
      if (AchievementCache::getAchievementById(task->xmlId)->type == type &&
          (type != plot || task->currState != DailyQuestDTO::rewarded))
        found.push_back(task);
    return found;
  }
};

Value listed(const List& tasks) { return make<List>(tasks); }

// Rewarded goals count like done ones, so collecting a reward costs no points. Three finished
// goals make 60.
int points(const Tasks& tasks) {
  int done = 0;
  for (const Value& task : tasks.of(goals)) done += task.record<DailyQuestDTO>()->currState != DailyQuestDTO::underWay;
  return done * pointsOfGoal;
}

Value today(const Value&, Account& account) {
  const auto& tasks = account.get<Tasks>();
  auto rewards = make<List>();
  for (int i = 0; i < chests; i++)
    rewards->push_back(Value::list({firstChest + i, (i + 1) * pointsOfChest, tasks.claimed[i]}));
  return Value::list(
      {listed(tasks.of(goals)), listed(tasks.of(plot)), points(tasks), tasks.rounds, completeCost, rewards});
}

Value allOthers(const Value&, Account& account) {
  const auto& tasks = account.get<Tasks>();
  List daily = tasks.of(goals);
  // The price travels as the first element, ahead of the goals themselves.
  daily.insert(daily.begin(), completeCost);
  return Value::list({listed(daily), listed(tasks.of(achievements)), listed(tasks.of(records))});
}

Value reward(const Value& asked, Account& account) {
  auto& tasks = account.get<Tasks>();
  for (const auto& task : tasks.all) {
    // A task that is under way or already rewarded is passed over and ends in the refusal below.
    if (task->xmlId != asked.toInt() || task->currState != DailyQuestDTO::done) continue;
    auto row = AchievementCache::getAchievementById(task->xmlId);
    // Kind 2 is a player, who joins once whatever the number says; other kinds are given as items
    // in that number.
    for (const auto& [kind, id, number] : row->cycleReward.items)
      if (kind == 2)
        account.get<Players>().add(id, 1);
      else
        account.give(id, number);
    task->currState = DailyQuestDTO::rewarded;
    return listed(tasks.of(row->type));
  }
  throw Refusal{"这个奖励还不能领取"};
}

List completeGoals(Account& account) {
  auto& tasks = account.get<Tasks>();
  account.pay(ItemVO::DIAMOND, completeCost);
  // The list holds the same records as tasks.all, so completing them here changes the account's
  // state. Rewarded goals keep their state.
  for (const Value& item : tasks.of(goals))
    if (auto task = item.record<DailyQuestDTO>(); task->currState == DailyQuestDTO::underWay)
      Tasks::complete(*task, DailyQuestDTO::done);
  tasks.rounds = std::min(tasks.rounds + 1, 6);
  return tasks.of(goals);
}

Value completeAll(const Value&, Account& account) {
  List goals = completeGoals(account);
  return Value::list({listed(goals), points(account.get<Tasks>())});
}

Value chest(const Value& asked, Account& account) {
  auto& tasks = account.get<Tasks>();
  int index = asked.toInt() - firstChest;
  // The third chest, 100003, has index 2 and needs 60 points.
  if (index < 0 || index >= chests || points(tasks) < (index + 1) * pointsOfChest) throw Refusal{"活跃度不足"};
  // Marks the chest and learns in one step whether it was claimed before, so a second request is
  // refused before anything is given.
  if (std::exchange(tasks.claimed[index], true)) throw Refusal{"这个宝箱已经领取过了"};
  account.give(giftBag, 1);
  return Value::list({asked, points(tasks)});
}

const Answers answers{
    {Cmd::GET_TASK_LIST, today},
    {Cmd::GET_ACHIEVEMENT_MODULE_DATA, allOthers},
    {Cmd::DAILYQUEST_GET_REWARD, reward},
    {Cmd::FAST_END_DAILYQUEST, completeAll},
    {Cmd::DAILYQUEST_REFRESH_TASK, [](const Value&, Account& account) { return listed(completeGoals(account)); }},
    {Cmd::GET_TODAY_GIFT, chest}};
}  // namespace
