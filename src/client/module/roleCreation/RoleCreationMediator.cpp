#include "module/roleCreation/RoleCreationMediator.h"

#include "module/roleCreation/RoleCreationProxy.h"
#include "module/roleCreation/RoleCreationView.h"

RoleCreationMediator::RoleCreationMediator(Ref<OpenBody> body) : BaseMediator("RoleCreationMediator", std::move(body)) {
  useShowTween = useHideTween = false;
}

Ref<BaseView> RoleCreationMediator::createView() { return make<RoleCreationView>(*this); }

std::vector<NotificationInterest> RoleCreationMediator::listNotificationInterests() {
  return {{RoleCreationProxy::ROLE_NAME, handler<&RoleCreationMediator::onRoleName>(this)},
          {RoleCreationProxy::SERVER_NAME, handler<&RoleCreationMediator::onServerName>(this)}};
}

void RoleCreationMediator::onRoleName(const std::string& name) {
  static_cast<RoleCreationView&>(*view()).updateRoleName(name);
}

void RoleCreationMediator::onServerName(const std::string& name) {
  static_cast<RoleCreationView&>(*view()).updateServerName(name);
}

Ref<BaseMediator> createRoleCreationMediator(Ref<OpenBody> body) { return make<RoleCreationMediator>(std::move(body)); }
