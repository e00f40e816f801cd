/*
 * Tracks daily goals, achievements and activity chests, and hands out what they earn. The progress
 * itself is kept in Tasks; here finished goals are turned into points, and points open chests,
 * whose claims are kept in Day. A task goes from under way to done to rewarded, and its reward is
 * given on the last step. Diamonds can finish the goals that are left, and a new day puts goals
 * and chests back to the start.
 */
#include <algorithm>

#include "model/Cmd.h"
#include "model/commands/FriendCmd.h"
#include "model/table/AchievementVO.h"
#include "model/table/ItemVO.h"
#include "standin/Answers.h"
#include "standin/Players.h"
#include "standin/Tasks.h"

namespace answers::rewards {
constexpr int completeCost = 60;
constexpr int chests = 6, firstChest = 100001, giftBag = 80006;
// These achievements ask for what he has.
constexpr int levelTask = 12, starTask = 13, friendsTask = 14;
// The first chest needs 20 points, which is one goal, and the sixth 120, which is six.
constexpr int pointsOfGoal = 20, pointsOfChest = 20;

struct Day {
  bool claimed[chests] = {};

  // A veteran has already opened the first chest; for others all are closed.
  explicit Day(Account& account) { claimed[0] = account.isVeteran; }
};

// Rewarded goals count as well as done ones, so taking a reward doesn't lower the points.
int goalsDone(Account& account) {
  int done = 0;
  for (const auto& goal : account.get<Tasks>().of(Tasks::goals)) done += goal->currState != DailyQuestDTO::underWay;
  return done;
}
int points(Account& account) { return goalsDone(account) * pointsOfGoal; }

Value today(const Value&, Account& account) {
  const auto& tasks = account.get<Tasks>();
  const auto& day = account.get<Day>();
  auto rewards = make<List>();
  // Each row holds the chest's id, the points it needs and whether it has been opened.
  for (int i = 0; i < chests; i++)
    rewards->push_back(Value::list({firstChest + i, (i + 1) * pointsOfChest, day.claimed[i]}));
  return Value::list({listOf(tasks.of(Tasks::goals)), listOf(tasks.of(Tasks::plot)), points(account),
                      goalsDone(account), completeCost, rewards});
}

Value achievements(const Value&, Account& account) {
  auto& tasks = account.get<Tasks>();
  // The highest value of one figure over all his players, or 0 if he has none.
  auto most = [&](int PlayerDTO::*figure) {
    int most = 0;
    for (const auto& player : account.get<Players>().owned) most = std::max(most, (*player).*figure);
    return most;
  };
  // These three are measured when he asks, and before the lists are built, so that the answer
  // already shows them.
  tasks.reach(levelTask, most(&PlayerDTO::playerLevel));
  tasks.reach(starTask, most(&PlayerDTO::starLevel));
  tasks.reach(friendsTask, static_cast<int>(Answers::now(FriendCmd::GET_MYFRIEND_LIST, account, {}).size()));
  // The list opens with the price of finishing all goals; the goals follow it.
  auto goals = make<List>(1, completeCost);
  for (const auto& goal : tasks.of(Tasks::goals)) goals->push_back(goal);
  return Value::list({goals, listOf(tasks.of(Tasks::achievements)), listOf(tasks.of(Tasks::records))});
}

Value reward(const Value& asked, Account& account) {
  auto& tasks = account.get<Tasks>();
  for (const auto& task : tasks.all) {
    // Just the state done passes, so neither an unfinished task nor a second claim gets a reward.
    if (task->xmlId != asked.toInt() || task->currState != DailyQuestDTO::done) continue;
    auto row = AchievementCache::getAchievementById(task->xmlId);
    constexpr int player = 2;
    // For a player the id is that of the player, and the number in the row is not used.
    for (const auto& [kind, id, number] : row->cycleReward.items)
      if (kind == player)
        account.get<Players>().add(id, 1);
      else
        account.give(id, number);
    task->currState = DailyQuestDTO::rewarded;
    // The client gets back the whole list that the task belongs to, with its new state.
    return listOf(tasks.of(static_cast<Tasks::Type>(row->type)));
  }
  throw Refusal{"这个奖励还不能领取"};
}

Value completeGoals(Account& account) {
  auto goals = account.get<Tasks>().of(Tasks::goals);
  // Refused before paying if nothing is left to finish. Otherwise the price is the same 60 whether
  // one goal is missing or all.
  if (goalsDone(account) == std::ssize(goals)) throw Refusal{"今天的目标已经全部完成"};
  account.pay(ItemVO::DIAMOND, completeCost);
  for (const auto& goal : goals) {
    if (goal->currState != DailyQuestDTO::underWay) continue;
    goal->currValue = AchievementCache::getAchievementById(goal->xmlId)->operaterValue;
    // Done and not yet rewarded: he still has to collect each reward himself.
    goal->currState = DailyQuestDTO::done;
  }
  return listOf(goals);
}

Value chest(const Value& asked, Account& account) {
  int index = asked.toInt() - firstChest;
  // The range is tested first, as the index comes from the client and goes into the array below.
  // Chest 100003 has index 2 and needs 60 points.
  if (index < 0 || index >= chests || points(account) < (index + 1) * pointsOfChest) throw Refusal{"活跃度不足"};
  // Marks the chest and tells whether it was open already. It comes after the test of the points,
  // so a refusal there leaves the chest closed.
  if (std::exchange(account.get<Day>().claimed[index], true)) throw Refusal{"这个宝箱已经领取过了"};
  account.give(giftBag, 1);
  return Value::list({asked, points(account)});
}

const NewDay morning{[](Account& account) {
  std::ranges::fill(account.get<Day>().claimed, false);
  // The goals must go back together with the chests: the points are counted from them, and
  // yesterday's would open today's chests.
  for (const auto& goal : account.get<Tasks>().of(Tasks::goals)) {
    goal->currValue = 0;
    goal->currState = DailyQuestDTO::underWay;
  }
}};

const Answers answers{
    {Cmd::GET_TASK_LIST, today},
    {Cmd::GET_ACHIEVEMENT_MODULE_DATA, achievements},
    {Cmd::DAILYQUEST_GET_REWARD, reward},
    {Cmd::DAILYQUEST_REFRESH_TASK, [](const Value&, Account& account) { return completeGoals(account); }},
    {Cmd::FAST_END_DAILYQUEST,
     [](const Value&, Account& account) {
       // Has to come first, so that the pushed list and the points already count the finished
       // goals.
       Value goals = completeGoals(account);
       account.push(Cmd::GET_TASK_LIST, today({}, account));  // the client counts one more, however many there were
       return Value::list({goals, points(account)});
     }},
    {Cmd::GET_TODAY_GIFT, chest},
};
}  // namespace answers::rewards
