/*
 * Keeps `WorldChat` as the server tells it and lets the drawer know by notifications without a
 * body, so the state has to be changed before they are sent. Lines from the socket and the welcome
 * at a change of server both go through onLines.
 */
#include "module/chat/ChatProxy.h"

#include "model/Cmd.h"
#include "model/Manager.h"
#include "model/commands/ChatCmd.h"
#include "model/notifications.h"
#include "model/table/CityInfo.h"
#include "runtime/Module.h"

std::vector<SocketInterest> ChatProxy::listSocketInterests() {
  return {{ChatCmd::UPDATE_CHAT_MSG, handler<&ChatProxy::onLines>(this)},
          {Cmd::GET_TODAY_LEFT_COUNT, handler<&ChatProxy::onCount>(this)}};
}

std::vector<NotificationInterest> ChatProxy::listNotificationInterests() {
  return {{NativeEvent::CHANGE_SERVER, this, &ChatProxy::onServer}};
}

void ChatProxy::onLines(std::vector<Ref<ChatVO>> lines) {
  constexpr size_t most = 50;
  std::erase(lines, nullptr);
  if (lines.empty()) return;
  auto& chat = the<WorldChat>();
  auto& all = *chat.lines;
  all.insert(all.end(), lines.begin(), lines.end());
  // The oldest go first: 48 lines and 5 new ones make 53, so the first 3 are erased.
  if (all.size() > most) all.erase(all.begin(), all.end() - most);
  // The last line of the batch decides. Without a role yet, it counts as somebody else's.
  chat.hasNew = !Quick::roleVO() || lines.back()->roleId != Quick::roleVO()->id;
  Module::SendNotification(UPDATE_WORLD_MSG);
}

void ChatProxy::onCount(const Value& counts) {
  // [free a day, still free]
  the<WorldChat>().freeToday = counts[0].toInt();
  the<WorldChat>().freeLeft = counts[1].toInt();
  Module::SendNotification(UPDATE_MSG_SEND_COUNT);
}

void ChatProxy::onServer(const std::string& server) {
  auto welcome = make<ChatVO>();
  welcome->roleName = "系统消息";
  welcome->msg = "欢迎你来到" + CityInfoStatic::getServerCityName(server);
  onLines({welcome});
}

void ChatProxy::say(const std::string& text) { sendData(ChatCmd::SEND_CHAT, text); }
void ChatProxy::addFriend(int64_t roleId) { sendData(Cmd::ADD_FRIEND, roleId); }
