/*
 * Plays a chat room with a daily allowance of free lines. Asking for the count also brings a few
 * lines of talk from other people, and whatever the account says is pushed back to it as a chat
 * line. The count lives in the account's Chat, goes down in speak and is filled up again each
 * morning.
 */
#include "model/Cmd.h"
#include "model/commands/ChatCmd.h"
#include "model/table/ItemVO.h"
#include "model/wire/ChatVO.h"
#include "standin/Answers.h"
#include "standin/People.h"

namespace answers::chat {
constexpr int freeToday = 20;

struct Chat {
  int freeLeft = freeToday;
  // The client gets the day's allowance first and then what is left of it.
  Value count() const { return Value::list({freeToday, freeLeft}); }
};

Value line(int64_t roleId, const std::string& head, const std::string& name, const std::string& text) {
  auto line = make<ChatVO>();
  line->roleId = roleId;
  line->headImg = head;
  line->roleName = name;
  line->msg = text;
  return line;
}

// Whoever comes hears what the others are talking about.
Value greet(const Value&, Account& account) {
  auto says = [](int64_t id, const char* text) {
    // The result is used without a test, so the ids below must belong to people in people().
    const Person& person = *findPerson(id);
    return line(id, person.head, person.name, text);
  };
  account.push(ChatCmd::UPDATE_CHAT_MSG, Value::list({says(20002, "今晚的梦想杯有人一起报名吗？"),
                                                      says(20005, "我来！刚换了四二三一，正想试试。"),
                                                      says(20007, "求一张B级后卫招募卡，谁在拍卖行挂一张？")}));
  return account.get<Chat>().count();
}

// His line reaches him by the push, as other people's lines do, so the request itself gets no
// answer.
std::optional<Value> speak(const Value& text, Account& account) {
  Chat& chat = account.get<Chat>();
  // The free lines go first, and the count stops at 0; from then on each line costs a diamond.
  // This comes before the push, so a payment that throws keeps the line from appearing.
  if (chat.freeLeft > 0)
    chat.freeLeft--;
  else
    account.pay(ItemVO::DIAMOND, 1);
  account.push(ChatCmd::UPDATE_CHAT_MSG,
               Value::list({line(account.role->id, account.role->headImg, account.role->roleName, text.toText())}));
  account.push(Cmd::GET_TODAY_LEFT_COUNT, chat.count());
  return std::nullopt;
}

// The new count is pushed because the client may be online at the change of day and would go on
// showing the old one.
const NewDay morning{[](Account& account) {
  account.get<Chat>() = {};
  account.push(Cmd::GET_TODAY_LEFT_COUNT, account.get<Chat>().count());
}};
const Answers answers{{Cmd::GET_TODAY_LEFT_COUNT, greet}, {ChatCmd::SEND_CHAT, speak}};
}  // namespace answers::chat
