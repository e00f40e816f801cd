#pragma once
#include "module/roleInfo/RoleInfoView.h"
#include "runtime/BaseMediator.h"

// The manager's own screen. Each opening asks for his points anew.
class RoleInfoMediator : public BaseMediator {
 public:
  explicit RoleInfoMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  void openMediator(Ref<OpenBody> body) override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onMainCoach(const MainCoachVO& coach) { show(coach, true); }
  void onPointsUsed(const MainCoachVO& coach) { show(coach, false); }
  void show(const MainCoachVO& coach, bool useTween);
};
