/*
 * Creates the screen for a new coach, without tweens, and routes the two notifications of
 * RoleCreationProxy to the view. The text of each goes straight to the matching update method, so
 * the mediator keeps no state of its own.
 */
#include "module/roleCreation/RoleCreationMediator.h"

#include "module/roleCreation/RoleCreationProxy.h"
#include "module/roleCreation/RoleCreationView.h"

RoleCreationMediator::RoleCreationMediator(Ref<OpenBody> body) : BaseMediator("RoleCreationMediator", std::move(body)) {
  useShowTween = useHideTween = false;
}

Ref<BaseView> RoleCreationMediator::createView() { return make<RoleCreationView>(*this); }

std::vector<NotificationInterest> RoleCreationMediator::listNotificationInterests() {
  return {{RoleCreationProxy::ROLE_NAME, onView<&RoleCreationView::updateRoleName>()},
          {RoleCreationProxy::SERVER_NAME, onView<&RoleCreationView::updateServerName>()}};
}

Ref<BaseMediator> createRoleCreationMediator(Ref<OpenBody> body) { return make<RoleCreationMediator>(std::move(body)); }
