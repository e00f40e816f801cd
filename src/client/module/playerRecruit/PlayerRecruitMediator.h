#pragma once
#include "runtime/BaseMediator.h"

class PlayerRecruitView;

// When the search for players opens, and whom it then presents: players who have come in other ways too.
class PlayerRecruitMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  void onRegister() override;
  void onRemove() override;
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void opened() override;
  void onSearch();
  void onChange();
  void onRecruited(const Value& players);
  PlayerRecruitView& screen() const;
};
