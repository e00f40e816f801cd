#include "module/roleInfo/RoleInfoMediator.h"

RoleInfoMediator::RoleInfoMediator(Ref<OpenBody> body) : BaseMediator("RoleInfoMediator", std::move(body)) {
  title = "角色";
}

Ref<BaseView> RoleInfoMediator::createView() { return make<RoleInfoView>(*this); }

void RoleInfoMediator::openMediator(Ref<OpenBody> body) {
  proxy<RoleInfoProxy>().getMainCoach();
  BaseMediator::openMediator(std::move(body));
}

std::vector<NotificationInterest> RoleInfoMediator::listNotificationInterests() {
  return {{"2301", handler<&RoleInfoMediator::onMainCoach>(this)},
          {"2302", handler<&RoleInfoMediator::onPointsUsed>(this)},
          {"1213", onView<&RoleInfoView::updateTeamStrength>()}};
}

void RoleInfoMediator::show(const MainCoachVO& coach, bool useTween) {
  if (view()) static_cast<RoleInfoView&>(*view()).updateMainCoachInfo(coach, useTween);
}

Ref<BaseMediator> createRoleInfoMediator(Ref<OpenBody> body) { return make<RoleInfoMediator>(std::move(body)); }
