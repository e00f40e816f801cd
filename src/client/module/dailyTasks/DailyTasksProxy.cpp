#include "module/dailyTasks/DailyTasksProxy.h"

#include "model/Cmd.h"
#include "runtime/Module.h"

std::vector<SocketInterest> DailyTasksProxy::listSocketInterests() {
  return {{Cmd::GET_TASK_LIST, handler<&DailyTasksProxy::onTasks>(this)},
          {Cmd::DAILYQUEST_GET_REWARD, handler<&DailyTasksProxy::onReward>(this)},
          {Cmd::FAST_END_DAILYQUEST, handler<&DailyTasksProxy::onCompleted>(this)},
          {Cmd::GET_TODAY_GIFT, handler<&DailyTasksProxy::onChest>(this)}};
}

// Who comes back from where a task has led him finds the list that he came from.
void DailyTasksProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  if (!body["tab"].isNull()) tab_ = body["tab"].toInt() == plot ? plot : daily;
  fetch(Cmd::GET_TASK_LIST);
}

// [goals, plot tasks, points, rounds done, cost, [[chest, points, claimed], …]]
void DailyTasksProxy::onTasks(const Value& reply) {
  tasks_[daily] = DailyQuestDTO::read(reply[0]);
  tasks_[plot] = DailyQuestDTO::read(reply[1]);
  day_ = {reply[2].toInt(), reply[3].toInt(), reply[4].toInt(), {}};
  for (const Value& chest : reply[5].items())
    day_.dailyRewards.push_back({chest[0].toInt(), chest[1].toInt(), chest[2].toBool()});
  std::stable_sort(day_.dailyRewards.begin(), day_.dailyRewards.end(),
                   [](const Chest& a, const Chest& b) { return a.points < b.points; });
  isReady = true;
  Module::SendNotification(FAST_END_DAILYQUEST_OK);
}

void DailyTasksProxy::getReward(int taskId) { request(Cmd::DAILYQUEST_GET_REWARD, taskId); }

// The achievements are claimed with the same command: what they bring here goes with the next opening.
void DailyTasksProxy::onReward(const Value& tasks) {
  tasks_[tab_] = DailyQuestDTO::sorted(DailyQuestDTO::read(tasks));
  Module::SendNotification(FAST_END_DAILYQUEST_OK);
}

void DailyTasksProxy::refreshDailyQuest() { request(Cmd::FAST_END_DAILYQUEST); }

void DailyTasksProxy::onCompleted(const Value& reply) {
  tasks_[daily] = DailyQuestDTO::sorted(DailyQuestDTO::read(reply[0]));
  day_.activtyPoint = reply[1].toInt();
  day_.dailyProgress = std::min(day_.dailyProgress + 1, rounds);
  Module::SendNotification(FAST_END_DAILYQUEST_OK);
}

void DailyTasksProxy::getChest(int chestId) { sendData(Cmd::GET_TODAY_GIFT, chestId); }

void DailyTasksProxy::onChest(const Value& reply) {
  for (Chest& chest : day_.dailyRewards) chest.claimed |= chest.id == reply[0].toInt();
  day_.activtyPoint = reply[1].toInt();
  Module::SendNotification(FAST_END_DAILYQUEST_OK);
}
