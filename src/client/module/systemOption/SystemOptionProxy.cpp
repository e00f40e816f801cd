/*
 * Sends an exchange code and handles its answer: listeners hear of the success first, then the
 * same message is dispatched again as a system message.
 */
#include "module/systemOption/SystemOptionProxy.h"

#include "model/Cmd.h"
#include "runtime/Module.h"

std::vector<SocketInterest> SystemOptionProxy::listSocketInterests() {
  return {{Cmd::SEND_CONVERT_CODE, handler<&SystemOptionProxy::onExchanged>(this)}};
}

void SystemOptionProxy::sendExchangeCode(const std::string& code) { request(Cmd::SEND_CONVERT_CODE, code); }

void SystemOptionProxy::onExchanged(const Value& message) {
  Module::SendNotification(EXCHANGE_CODE_USE_OK);
  the<GameSocket>().dispatchMsg(Cmd::SYSTEM_MSG, message);
}
