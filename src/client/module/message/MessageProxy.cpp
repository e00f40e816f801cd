/*
 * Keeps the conversation with one friend and stores what arrives. Connecting loads the stored
 * messages and then asks the server for newer ones, whose answer is appended. Answers name no
 * friend, so asked_ remembers whom the last accepted request concerned. Single messages, sent or
 * received, meet in add(), which shows them only if that friend is open but saves them in either
 * case.
 */
#include "module/message/MessageProxy.h"

#include "base/EventLoop.h"
#include "model/Dynamic.h"
#include "runtime/Module.h"
#include "utils/Log.h"

namespace {
// The lines have been shown; that they can't be kept is for the log alone.
void save(int64_t friendId, const MessageManager::Messages& messages, bool isMine) {
  try {
    MessageManager::saveMessage(friendId, messages, isMine);
  } catch (const std::exception& error) {
    Quick::logs(error.what(), Log::error);
  }
}
}  // namespace

std::vector<SocketInterest> MessageProxy::listSocketInterests() {
  return {{MessageCmd::GET_MY_MESSAGE_LIST, handler<&MessageProxy::onNew>(this)},
          {MessageCmd::SEND_MESSAGE, handler<&MessageProxy::onSent>(this)},
          {MessageCmd::NOTICE_FRIEND_SEND_MSG, handler<&MessageProxy::onMessage>(this)}};
}

void MessageProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  if (auto who = body["friend"].record<MyFriendVO>()) friend_ = who;
  load();
  ask(MessageCmd::GET_MY_MESSAGE_LIST, friend_->friendId);
}

void MessageProxy::ask(int command, const Value& data) {
  // asked_ moves only when the request is accepted; otherwise an answer still on its way would be
  // put down to the wrong friend.
  if (request(command, data)) asked_ = friend_->friendId;
}

void MessageProxy::load() {
  // Emptied first, so that a failed load doesn't leave the previous friend's messages here.
  messages_ = make<MessageManager::Messages>();
  guarded("messages", [this] { *messages_ = MessageManager::messageLoad(friend_->friendId); });
}

// What was written while the manager was away.
void MessageProxy::onNew(MessageManager::Messages messages) {
  // The loop below dereferences each entry, so nulls must go first.
  std::erase(messages, nullptr);
  for (const auto& message : messages) message->isMySend = false;
  // If friend 7 was asked about and friend 9 is open by now, the messages are saved for 7 but not
  // shown.
  if (asked_ == friend_->friendId) messages_->insert(messages_->end(), messages.begin(), messages.end());
  isReady = true;
  Module::SendNotification(INIT_DATA);
  save(asked_, messages, false);
}

void MessageProxy::onSent(Ref<MailMessageVO> message) {
  if (!message) return;
  message->isMySend = true;
  add(asked_, message);
}

void MessageProxy::onMessage(const Value& data) {
  if (!the<Dynamic>().isLogin) return;  // the manager isn't known yet: it must not come to whoever was here before
  int64_t sender = data[0].toInt64();
  auto message = make<MailMessageVO>();
  message->sendTime = epochNow();
  message->messageBoby = data[1].toText();
  add(sender, message);
}

void MessageProxy::add(int64_t friendId, const Ref<MailMessageVO>& message) {
  if (friendId == friend_->friendId) {
    messages_->push_back(message);
    Module::SendNotification(MSG_ADD_ITEM, *message);
  }
  save(friendId, {message}, message->isMySend);
}
