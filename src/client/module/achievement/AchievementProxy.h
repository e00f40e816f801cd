#pragma once
#include "model/wire/DailyQuestDTO.h"
#include "runtime/BaseProxy.h"

// The goals of the day, the achievements and the glorious records, as far as the manager has come.
class AchievementProxy : public BaseProxy {
 public:
  static constexpr Notification<> GET_ACHIEVEMENT_MODULE_DATA_OK{"GET_ACHIEVEMENT_MODULE_DATA_OK"};
  static constexpr Notification<> REFRESH_DAILY_QUEST_OK{"REFRESH_DAILY_QUEST_OK"};
  AchievementProxy() : BaseProxy("AchievementProxy") {}

  static constexpr int kinds = 3;                                               // the types 1 to 3 of "achievementInfo"
  const DailyQuestDTO::List& tasks(int kind) const { return tasks_.at(kind); }  // from 0
  int refreshCost() const { return refreshCost_; }                              // diamonds for all goals of the day

  void refreshDailyQuest();
  void getDailyQuestReward(int taskId);

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onTasks(const Value& reply);
  void onRefreshed(const Value& goals);
  void onReward(const Value& tasks);

  std::array<DailyQuestDTO::List, kinds> tasks_;
  int refreshCost_ = 0;
  int claimed_ = 0;  // whose reward is on its way
  bool hasLists_ = false;
};
