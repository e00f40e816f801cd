#pragma once
#include "model/wire/RoleBackUpVO.h"
#include "runtime/BaseMediator.h"

class NationFormationView;

// When the line-up opens, and that it is saved when the manager leaves.
class NationFormationMediator : public BaseMediator {
 public:
  explicit NationFormationMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  void back(const std::string& toModule = "") override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  NationFormationView& lineup() const;
  void onLineup();
  void onSeat(Ref<RoleBackUpVO> seat);
};
