/*
 * Asks the server for the manager whose roleId the opening passes, and announces INIT_DATA once
 * his record is stored. Without an id no request goes out, and an empty answer changes nothing.
 */
#include "module/roleDetail/RoleDetailProxy.h"

#include "model/Cmd.h"
#include "runtime/Module.h"

std::vector<SocketInterest> RoleDetailProxy::listSocketInterests() {
  return {{Cmd::LOOK_OTHER_ROLE_INFO, handler<&RoleDetailProxy::onRole>(this)}};
}

void RoleDetailProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  if (int64_t id = body["roleId"].toInt64()) sendData(Cmd::LOOK_OTHER_ROLE_INFO, id);
}

void RoleDetailProxy::onRole(Ref<OtherRoleVO> role) {
  if (!role) return;
  roleOther = std::move(role);
  isReady = true;
  Module::SendNotification(INIT_DATA);
}
