/*
 * Splits the last account over two stores: name and chosen server in a local one, password in
 * `SecretStore`. What `remember` writes, `read` and `useServer` fetch later.
 */
#include "socket/LastAccount.h"

#include "device/LocalStore.h"
#include "device/SecretStore.h"
#include "utils/Constants.h"

static const char* const machineStore = "myApp";

Ref<UserVO> LastAccount::read() {
  // An empty name counts as no account, and the secret store isn't asked then.
  std::string name = LocalStore(machineStore).get("user").member("username").toText();
  if (name.empty()) return nullptr;
  auto account = make<UserVO>();
  account->username = name;
  account->password = SecretStore().get("password");
  return account;
}

void LastAccount::remember(const UserVO& account) {
  LocalStore store(machineStore);
  store.set("user", Value::map({{"username", account.username}}));
  const Constants& servers = the<Constants>();
  const Settings& settings = the<Settings>();
  bool chosen = servers.login_host != settings.host || servers.login_port != settings.port;
  store.set("host", chosen ? Value(servers.login_host) : Value());  // otherwise a change of the settings counts
  store.set("port", chosen ? Value(servers.login_port) : Value());
  store.flush();
  SecretStore().set("password", account.password);
}

void LastAccount::useServer() {
  LocalStore store(machineStore);
  // Testing the host is enough, because `remember` sets or empties host and port as a pair.
  // Without one, `Constants` keeps its values.
  if (store.get("host").isNull()) return;
  the<Constants>().login_host = store.get("host").toText();
  the<Constants>().login_port = store.get("port").toInt();
}
