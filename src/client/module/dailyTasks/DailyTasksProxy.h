#pragma once
#include "model/wire/DailyQuestDTO.h"
#include "runtime/BaseProxy.h"

// The goals of the day and the tasks of the plot as the server gave them, and the chests that a busy day earns.
class DailyTasksProxy : public BaseProxy {
 public:
  static constexpr Notification<> FAST_END_DAILYQUEST_OK{"FAST_END_DAILYQUEST_OK"};  // there is something new to show
  static constexpr int rounds = 6;                                                   // of goals in a day
  DailyTasksProxy() : BaseProxy("DailyTasksProxy") {}

  struct Chest {
    int id, points;  // that it takes
    bool claimed;
  };
  struct Day {
    int activtyPoint = 0, dailyProgress = 0;  // the rounds that are done
    int imdCompleteCost = 0;                  // diamonds for all that is left of a round
    std::vector<Chest> dailyRewards;          // the first ones earned first
  };
  const Day& day() const { return day_; }

  enum Tab { daily, plot };
  Tab tab() const { return tab_; }  // that the screen was opened with
  const DailyQuestDTO::List& tasks() const { return tasks_[tab_]; }

  void getReward(int taskId);
  void getChest(int chestId);
  void refreshDailyQuest();  // completes all goals at once

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onTasks(const Value& reply);
  void onReward(const Value& tasks);
  void onCompleted(const Value& reply);
  void onChest(const Value& reply);

  Tab tab_ = daily;
  DailyQuestDTO::List tasks_[2];
  Day day_;
};
