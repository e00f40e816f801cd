#pragma once
#include "model/table/TrainerInfo.h"
#include "model/wire/MyTrainerVO.h"
#include "runtime/BaseProxy.h"

// Keeps `Trainers` as the server has them, whatever screen is open.
class CoachProxy : public BaseProxy {
 public:
  static constexpr Notification<> INIT_DATA{"CoachProxy_INIT_DATA"};                  // they have come
  static constexpr Notification<TrainerInfo> COACH_ITEM_CHANGE{"COACH_ITEM_CHANGE"};  // the body has been recruited
  CoachProxy() : BaseProxy("CoachProxy") {}

  void recruit(int trainerId);
  void letWork(const std::vector<int>& trainerIds);  // those, and no others

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onTrainers(const std::vector<Ref<MyTrainerVO>>& trainers);
  void onRecruited(const MyTrainerVO& trainer);
  void onRefused();
};
