/*
 * Requests the VIP data on connection unless the module counts as open, then stores each answer
 * and announces it.
 */
#include "module/vipDetail/VipDetailProxy.h"

#include "model/commands/VipCmd.h"
#include "runtime/Module.h"

std::vector<SocketInterest> VipDetailProxy::listSocketInterests() {
  return {{VipCmd::GET_MY_VIP_INFO, handler<&VipDetailProxy::onVip>(this)}};
}

void VipDetailProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  if (!Module::IsOpenModule("VipDetailModule")) sendData(VipCmd::GET_MY_VIP_INFO);
}

void VipDetailProxy::onVip(Ref<RoleVipVO> vip) {
  // Stored before the notification, because its listeners read this field.
  roleVip = std::move(vip);
  Module::SendNotification(INIT_DATA);
}
