#include "module/systemOption/SystemOptionProxy.h"

#include "components/NativeEvent.h"
#include "model/Cmd.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

std::vector<SocketInterest> SystemOptionProxy::listSocketInterests() {
  return {{Cmd::SEND_CONVERT_CODE, handler<&SystemOptionProxy::onExchanged>(this)}};
}

void SystemOptionProxy::sendExchangeCode(const std::string& code) { request(Cmd::SEND_CONVERT_CODE, code); }

void SystemOptionProxy::onExchanged(const Value& message) {
  Quick::hideWaiting();
  Module::SendNotification(NativeEvent::EXCHANGE_CODE_USE_OK);
  the<GameSocket>().dispatchMsg(Cmd::SYSTEM_MSG, message);
}

Ref<BaseProxy> createSystemOptionProxy() { return make<SystemOptionProxy>(); }
