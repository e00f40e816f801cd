#pragma once
#include "module/roleInfo/CoachPoints.h"
#include "runtime/BaseView.h"

// Two pages: the manager with the points that he gives his team, and the nation that he leads.
class RoleInfoView : public BaseView {
 public:
  explicit RoleInfoView(BaseMediator& mediator);
  void showPoints(const MainCoachVO& coach);
  void countPoints(const MainCoachVO& coach);  // the same, up from 0
  void updateTeamStrength();

  void openView() override;
  void release() override;

 private:
  void setTab(const std::string& name);
  void showCard();
  void showExperience();
  void showNation();
  void onTriggered(const std::string& button);

  const Ref<Container> manager_, nation_;
  CoachPoints points_;
  TimerId burst_ = 0;
};
