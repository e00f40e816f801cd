#pragma once
#include "runtime/BaseProxy.h"

// Asks the game server for a coach: where he will live, a name at random, and the coach himself. Once he is there, the
// server lets the login go on.
class RoleCreationProxy : public BaseProxy {
 public:
  // Notifications with the server's text.
  static constexpr Notification<std::string> ROLE_NAME{"ROLECREATION_ROLENAME_UPDATE"};
  static constexpr Notification<std::string> SERVER_NAME{"ROLECREATION_SERVERNAME_UPDATE"};
  RoleCreationProxy() : BaseProxy("RoleCreationProxy") {}

  int trainerID = 0;  // whose head the coach will have

  void askServerName();
  void askRoleName();
  void create(const std::string& roleName);

  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onServerName(const Value& name);
  void onRoleName(const Value& name);
  void onRoleCreation(const Value& refusal);
};
