#pragma once
#include "module/chat/WorldChat.h"
#include "runtime/BaseProxy.h"

// Listens to the world chat, also while there is no drawer to show it. The login asks how many lines are free.
class ChatProxy : public BaseProxy {
 public:
  static constexpr Notification<> UPDATE_WORLD_MSG{"UPDATE_WORLD_MSG"};
  static constexpr Notification<> UPDATE_MSG_SEND_COUNT{"UPDATE_MSG_SEND_COUNT"};
  ChatProxy() : BaseProxy("ChatProxy") {}

  void say(const std::string& text);
  void addFriend(int64_t roleId);

  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onLines(std::vector<Ref<ChatVO>> lines);
  void onCount(const Value& counts);
  void onServer(const std::string& server);
};
