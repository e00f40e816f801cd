#pragma once
#include "model/MessageManager.h"
#include "model/commands/MessageCmd.h"
#include "model/wire/MyFriendVO.h"
#include "runtime/BaseProxy.h"

// What the manager and a friend have written each other. The server only passes it on, so all that comes is stored at
// once, whatever screen is open.
class MessageProxy : public BaseProxy {
 public:
  static constexpr Notification<> INIT_DATA{"INIT_DATA_MessageProxy"};
  static constexpr Notification<MailMessageVO> MSG_ADD_ITEM{"MSG_ADD_ITEM_MessageProxy"};
  MessageProxy() : BaseProxy("MessageProxy") {}

  const MyFriendVO& withFriend() const { return *friend_; }
  const Ref<MessageManager::Messages>& messageData() const { return messages_; }  // the oldest first
  void sendMail(const std::string& text) { ask(MessageCmd::SEND_MESSAGE, Value::list({friend_->friendId, text})); }

  void connection(const OpenBody& body) override;  // "friend": who it is
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onNew(MessageManager::Messages messages);
  void onSent(Ref<MailMessageVO> message);
  void onMessage(const Value& data);

  void load();
  void add(int64_t friendId, const Ref<MailMessageVO>& message);
  void ask(int command, const Value& data);

  Ref<MyFriendVO> friend_ = make<MyFriendVO>();
  Ref<MessageManager::Messages> messages_ = make<MessageManager::Messages>();
  int64_t asked_ = 0;  // whose messages the answer that is awaited belongs to
};
