/*
 * Asks the game server for the server's name, a role name and the new role itself. The first two
 * answers go out as notifications with plain text; a refused role is shown in a prompt. The view
 * has to set trainerID before it calls create, which reads it together with the account from the
 * login cache.
 */
#include "module/roleCreation/RoleCreationProxy.h"

#include "model/Cmd.h"
#include "model/wire/RoleDTO.h"
#include "quick/prompts.h"
#include "runtime/Module.h"

std::vector<SocketInterest> RoleCreationProxy::listSocketInterests() {
  return {{Cmd::CMD_ROLECREATION_SERVERNAME, handler<&RoleCreationProxy::onServerName>(this)},
          {Cmd::CMD_ROLECREATION_ROLENAME, handler<&RoleCreationProxy::onRoleName>(this)},
          {Cmd::CMD_REGISTER_ROLE, handler<&RoleCreationProxy::onRoleCreation>(this)}};
}

void RoleCreationProxy::askServerName() { sendData(Cmd::CMD_ROLECREATION_SERVERNAME); }

void RoleCreationProxy::askRoleName() { request(Cmd::CMD_ROLECREATION_ROLENAME); }

void RoleCreationProxy::create(const std::string& roleName) {
  auto wish = make<RoleDTO>();
  wish->username = the<LoginInfoCache>().accountForGame()->username;
  wish->roleName = roleName;
  // The head chosen last, at random or by hand; the view keeps no copy of it.
  wish->headImg = trainerID;
  request(Cmd::CMD_REGISTER_ROLE, wish);
}

void RoleCreationProxy::onServerName(const Value& name) { Module::SendNotification(SERVER_NAME, name.toText()); }

void RoleCreationProxy::onRoleName(const Value& name) { Module::SendNotification(ROLE_NAME, name.toText()); }

// Anything but a refusal is followed by the login's own answer, for which the user still waits.
void RoleCreationProxy::onRoleCreation(const Value& refusal) {
  if (!refusal.is<std::string>()) return;
  Quick::openPrompt(refusal.toText());
}
