#include "module/roleDetail/RoleDetailMediator.h"

#include "module/roleDetail/RoleDetailProxy.h"
#include "module/roleDetail/RoleDetailView.h"
#include "runtime/Module.h"

RoleDetailMediator::RoleDetailMediator(Ref<OpenBody> body) : BaseMediator("RoleDetailMediator", std::move(body)) {}

Ref<BaseView> RoleDetailMediator::createView() { return make<RoleDetailView>(*this); }

std::vector<NotificationInterest> RoleDetailMediator::listNotificationInterests() {
  return {{RoleDetailProxy::INIT_DATA, handler<&RoleDetailMediator::show>(this)}};
}

void RoleDetailMediator::opened() {
  BaseMediator::opened();
  show();  // he may have come before the screen
}

void RoleDetailMediator::show() {
  const auto& data = proxy<RoleDetailProxy>();
  if (isReady() && view() && data.isReady) static_cast<RoleDetailView&>(*view()).show(*data.roleOther);
}

void RoleDetailMediator::back(const std::string& toModule) {
  if (!openBody()["isRank"].toBool()) return BaseMediator::back(toModule);
  Module::OpenModule("RankModule", {{"fromModule", moduleName()}, {"hide", false}});
}

Ref<BaseMediator> createRoleDetailMediator(Ref<OpenBody> body) { return make<RoleDetailMediator>(std::move(body)); }
