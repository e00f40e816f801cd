/*
 * Keeps the three task lists and the refresh price, and exchanges them with the server. Opening
 * the screen asks for everything, a refresh replaces the daily goals, and a claim replaces the
 * list of the claimed task's kind. Each handler stores the data first and then notifies, because
 * the view reads it back from here.
 */
#include "module/achievement/AchievementProxy.h"

#include "model/Cmd.h"
#include "model/table/AchievementVO.h"
#include "runtime/Module.h"

std::vector<SocketInterest> AchievementProxy::listSocketInterests() {
  return {{Cmd::GET_ACHIEVEMENT_MODULE_DATA, handler<&AchievementProxy::onTasks>(this)},
          {Cmd::DAILYQUEST_REFRESH_TASK, handler<&AchievementProxy::onRefreshed>(this)},
          {Cmd::DAILYQUEST_GET_REWARD, handler<&AchievementProxy::onReward>(this)}};
}

// Who has seen the lists before sees those until the new ones have come.
void AchievementProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  if (!hasLists_)
    request(Cmd::GET_ACHIEVEMENT_MODULE_DATA);
  else
    sendData(Cmd::GET_ACHIEVEMENT_MODULE_DATA);
}

// [[cost, goals …], achievements, records]
void AchievementProxy::onTasks(const Value& reply) {
  if (reply.isNull()) return;
  hasLists_ = true;
  refreshCost_ = reply[0][0].toInt();
  tasks_ = {DailyQuestDTO::read(reply[0]), DailyQuestDTO::sorted(DailyQuestDTO::read(reply[1])),
            DailyQuestDTO::sorted(DailyQuestDTO::read(reply[2]))};
  Module::SendNotification(GET_ACHIEVEMENT_MODULE_DATA_OK);
}

void AchievementProxy::refreshDailyQuest() { request(Cmd::DAILYQUEST_REFRESH_TASK); }

void AchievementProxy::onRefreshed(const Value& goals) {
  // Without the full lists there is no price yet, so goals that come earlier are dropped.
  if (!hasLists_) return;
  tasks_[0] = DailyQuestDTO::read(goals);
  Module::SendNotification(REFRESH_DAILY_QUEST_OK);
  sendData(Cmd::GET_MAIN_STATE);
}

void AchievementProxy::getDailyQuestReward(int taskId) {
  // The id is kept only if the request was accepted, since the reply doesn't name the task.
  if (request(Cmd::DAILYQUEST_GET_REWARD, taskId)) claimed_ = taskId;
}

// The new list of the claimed task's kind. What another screen has claimed isn't for this one.
void AchievementProxy::onReward(const Value& tasks) {
  // Reading and clearing in one step keeps a later, unasked reply from being filed under this
  // task.
  auto task = AchievementCache::getAchievementById(std::exchange(claimed_, 0));
  // Types count from 1 and lists from 0: a task of type 2 replaces tasks_[1]. Without a matching
  // task the lists stay, but the view is still told.
  if (task && task->type >= 1 && task->type <= kinds) tasks_[task->type - 1] = DailyQuestDTO::read(tasks);
  Module::SendNotification(REFRESH_DAILY_QUEST_OK);
  sendData(Cmd::GET_MAIN_STATE);
}
