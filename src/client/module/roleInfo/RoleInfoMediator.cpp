#include "module/roleInfo/RoleInfoMediator.h"

#include "module/roleInfo/RoleInfoView.h"

RoleInfoMediator::RoleInfoMediator(Ref<OpenBody> body) : BaseMediator("RoleInfoMediator", std::move(body)) {
  title = "角色";
}

Ref<BaseView> RoleInfoMediator::createView() { return make<RoleInfoView>(*this); }

void RoleInfoMediator::openMediator(Ref<OpenBody> body) {
  proxy<RoleInfoProxy>().getMainCoach();
  BaseMediator::openMediator(std::move(body));
}

std::vector<NotificationInterest> RoleInfoMediator::listNotificationInterests() {
  return {{"2301", onView<&RoleInfoView::countPoints>()},
          {"2302", onView<&RoleInfoView::showPoints>()},
          {"1213", onView<&RoleInfoView::updateTeamStrength>()}};
}

Ref<BaseMediator> createRoleInfoMediator(Ref<OpenBody> body) { return make<RoleInfoMediator>(std::move(body)); }
