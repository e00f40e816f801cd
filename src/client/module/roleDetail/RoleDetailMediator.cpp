/*
 * Shows a role's details once both the screen and the data are there. Either may come first, so
 * show is called from opened and on INIT_DATA, and does nothing until both are ready.
 */
#include "module/roleDetail/RoleDetailMediator.h"

#include "module/roleDetail/RoleDetailProxy.h"
#include "module/roleDetail/RoleDetailView.h"
#include "runtime/Module.h"

Ref<BaseView> RoleDetailMediator::createView() { return make<RoleDetailView>(*this); }

std::vector<NotificationInterest> RoleDetailMediator::listNotificationInterests() {
  return {{RoleDetailProxy::INIT_DATA, this, &RoleDetailMediator::show}};
}

void RoleDetailMediator::opened() {
  BaseMediator::opened();
  show();  // he may have come before the screen
}

void RoleDetailMediator::show() {
  const auto& data = proxy<RoleDetailProxy>();
  if (isReady() && view() && data.isReady) view<RoleDetailView>().show(*data.roleOther);
}

void RoleDetailMediator::back(ModuleName toModule) {
  // With isRank_ set, the way back is the ranking, whatever toModule says.
  if (!isRank_) return BaseMediator::back(toModule);
  Module::OpenModule("RankModule", {{"fromModule", moduleName().text()}, {"hide", false}});
}
