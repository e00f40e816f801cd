/*
 * Sends a new account to the account server once the connection is up, and shows the reply.
 * registerAccount only stores the user and connects; the request itself leaves in the
 * register_connect listener that onRegister sets up.
 */
#include "module/register/RegisterProxy.h"

#include "model/Cmd.h"
#include "quick/Alert.h"
#include "socket/LastAccount.h"
#include "socket/LoginSocket.h"

void RegisterProxy::onRegister() {
  BaseProxy::onRegister();
  auto& accounts = the<LoginSocket>();
  accounts.addMsgListener(Cmd::CMD_REGISTER_USER, handler<&RegisterProxy::onRegisterError>(this));
  accounts.listen("register_connect", scope_, [this](auto&) {
    the<LoginSocket>().sendData(Cmd::CMD_REGISTER_USER, LoginSocket::registerElement(*user_));
  });
}

void RegisterProxy::onRemove() {
  the<LoginSocket>().removeMsgListener(Cmd::CMD_REGISTER_USER, handler<&RegisterProxy::onRegisterError>(this));
  scope_.end();
  BaseProxy::onRemove();
}

void RegisterProxy::registerAccount(Ref<UserVO> user) {
  // Has to be set before connect(), since the register_connect listener dereferences it.
  user_ = std::move(user);
  LastAccount::remember(*user_);
  the<LoginSocket>().connect();
}

// Good news come the same way.
void RegisterProxy::onRegisterError(const Value& reply) {
  Alert::AlertNative(reply.member("msg").toText(), {.style = Dialog::YES});
}
