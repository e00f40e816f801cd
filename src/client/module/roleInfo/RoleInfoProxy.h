#pragma once
#include "model/notifications.h"
#include "model/wire/BloodVO.h"
#include "model/wire/MainCoachVO.h"
#include "model/wire/PropertyUpdatePacket.h"
#include "model/wire/RoleVO.h"
#include "runtime/BaseProxy.h"

// Keeps `Manager` and `Lineup` as the server has them, whatever screen is open, and announces each change.
class RoleInfoProxy : public BaseProxy {
 public:
  static constexpr Notification<MainCoachVO> MAIN_COACH{"2301"}, POINTS_USED{"2302"};  // his points for the team
  RoleInfoProxy() : BaseProxy("RoleInfoProxy") {}

  void getMainCoach();
  bool useMainCoachFreePoint(int line, int count);  // false when it has not gone out

  void connection(const OpenBody& body) override;
  void onRegister() override;
  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onRole(Ref<RoleVO> role);
  void onChange(const PropertyUpdatePacket& packet);
  void onBlood(Ref<BloodVO> blood);
  void onNoBlood(const Value& answer);
  void buyBlood();
  void endPurchase() { buying_ = false; }
  void onRefused();
  void onMainCoach(const MainCoachVO& coach);
  void onPointsUsed(const MainCoachVO& coach);
  void onLineup(const Value& lineup);
  void countDown();
  void takeMainCoach(const MainCoachVO& coach, const Notification<MainCoachVO>& notification);

  bool asksMainCoach_ = false;
  Ref<BloodVO> countedDown_;  // whose countdown is over
  bool buying_ = false;       // the next 2402 answers a purchase, and is no new offer
  TimerId giveUp_ = 0;        // ends the wait for that answer
  Scope scope_;
};
