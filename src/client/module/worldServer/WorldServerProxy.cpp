/*
 * Fetches the open servers at each opening and requests the change of home. The list's answer sets
 * canEnter on entries of the static city table, and that table's servers are what the view gets.
 * The answer to a change says only whether it worked, so newHome_ remembers which server was
 * meant.
 */
#include "module/worldServer/WorldServerProxy.h"

#include "model/Cmd.h"
#include "model/Manager.h"
#include "model/table/CityInfo.h"
#include "runtime/Module.h"

std::vector<SocketInterest> WorldServerProxy::listSocketInterests() {
  return {{Cmd::SERVER_LIST, handler<&WorldServerProxy::onList>(this)},
          {Cmd::CHANGE_SERVER, handler<&WorldServerProxy::onChanged>(this)}};
}

void WorldServerProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  request(Cmd::SERVER_LIST);
}

void WorldServerProxy::onList(const std::vector<Ref<ServerVO>>& open) {
  // Null entries and codes that the table doesn't know are skipped.
  for (const auto& entry : open)
    if (auto server = entry ? CityInfoStatic::getServerByCode(entry->code) : nullptr) server->canEnter = true;
  servers = CityInfoStatic::serverArr();
  Module::SendNotification(SERVER_LIST);
}

void WorldServerProxy::changeServer(const std::string& code) {
  if (request(Cmd::CHANGE_SERVER, code)) newHome_ = code;
}

// To any other server he is sent by a message of its own.
void WorldServerProxy::onChanged(bool changed) {
  if (!changed || !Quick::roleVO() || newHome_ != Quick::roleVO()->thisServer) return;
  sendDataWithSequence(Cmd::CMD_GET_ROLE_INFO);
  Module::OpenModule("MainScreenModule");
}
