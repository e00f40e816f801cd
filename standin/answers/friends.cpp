/*
 * Plays the manager's friends: who they are, what they give and what they write. The account's
 * Friends holds the list, the requests and the unread messages, first filled from the table of
 * acquaintances. Commands about a gift, a message or an invitation go through Friends::of, which
 * refuses anyone not on the list. What the others do in return is a delayed step that pushes its
 * result a few seconds after the answer.
 */
#include <algorithm>

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/commands/FriendCmd.h"
#include "model/commands/MessageCmd.h"
#include "model/table/ItemVO.h"
#include "model/wire/FriendRequestVO.h"
#include "model/wire/MailMessageVO.h"
#include "model/wire/MyFriendVO.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/Tasks.h"
#include "standin/arena/Desk.h"

namespace answers::friends {
constexpr double hour = 3'600'000;
constexpr int stamina = 2;  // that a gift brings

// Those who know the manager: the first ones are friends, the others ask to become some.
constexpr struct Acquaintance {
  int64_t id;
  double hoursAway = 0;
  const char* server = "1";
  bool canGive = true, hasGiven = false;
} acquaintances[] = {{20002, 0, "1", true, true}, {20005, 0, "2"}, {20007, 0, "8", false},
                     {20011, 2, "1", true, true}, {20013, 9, "3"}, {20016, 30, "4"},
                     {20019, 170, "5", false},    {20021},         {20022, 3, "6"}};
// Of the nine rows above, seven become friends, and 20021 and 20022 become requests. Moving a row
// across this border changes which he is.
constexpr size_t friendsAtFirst = 7;

// Makes a new record at each call, or null for an unknown id. Somebody outside the table gets the
// defaults of Acquaintance: there now, on server 1, open to a gift and with none to offer.
Ref<MyFriendVO> person(int64_t id) {
  const Person* person = findPerson(id);
  if (!person) return nullptr;
  Acquaintance state{id};
  for (const auto& one : acquaintances)
    if (one.id == id) state = one;
  auto who = make<MyFriendVO>();
  who->friendId = id;
  who->friendName = person->name;
  who->friendLevel = person->level;
  who->headImg = person->head;
  who->titleXmlId = person->title;
  // Zero stands for being there now, and invite relies on that.
  who->lastLogoutTime = state.hoursAway ? epochNow() - state.hoursAway * hour : 0;
  who->atServer = state.server;
  who->canFlower = state.canGive;
  who->canGetFlower = state.hasGiven;
  return who;
}

struct Friends {
  std::vector<Ref<MyFriendVO>> list;
  std::vector<Ref<FriendRequestVO>> requests;
  std::vector<Ref<MailMessageVO>> unread;
  explicit Friends(Account& account) {
    for (const auto& one : acquaintances) {
      auto who = person(one.id);
      if (!account.isVeteran) who->canFlower = true;  // nobody has had anything from him yet
      if (list.size() < friendsAtFirst) {
        list.push_back(who);
        continue;
      }
      auto request = requests.emplace_back(make<FriendRequestVO>());
      request->roleId = who->friendId;
      request->roleName = who->friendName;
      request->headImg = who->headImg;
      request->titleXmlId = who->titleXmlId;
      // Only whether he is away, not since when as in the friend's record: false for 20021, true
      // for 20022.
      request->lastLogoutTime = who->lastLogoutTime > 0;
      // The request is already in the list when it is counted, so the numbers begin at 501.
      request->msgId = 500 + static_cast<int>(requests.size());
    }
    if (account.isVeteran) write(20002, 26, "昨天那场真精彩，最后十分钟连进两球！");
    write(20002, account.isVeteran ? 1.5 : 0, "什么时候来一场友谊赛？我随时奉陪。");
    // The flag belongs to the sender of the messages above, so 20002 has to stay the first row of
    // the table.
    list.front()->hasNewMsg = true;
  }
  void write(int64_t from, double hoursAgo, const char* text) {
    auto message = unread.emplace_back(make<MailMessageVO>());
    message->sendRoleId = from;
    message->sendTime = epochNow() - hoursAgo * hour;
    message->messageBoby = text;
  }
  bool has(const MyFriendVO& who) const {
    return std::any_of(list.begin(), list.end(), [&](const auto& known) { return known->friendId == who.friendId; });
  }
  void add(const Ref<MyFriendVO>& who) {
    if (!has(*who)) list.push_back(who);
  }
  // The reference leads to the record in the list itself, so what a caller changes there stays.
  MyFriendVO& of(const Value& id) {
    for (const auto& who : list)
      if (who->friendId == id.toInt64()) return *who;
    throw Refusal{"你们还不是好友"};
  }
};

Value friends(const Value&, Account& account) { return listOf(account.get<Friends>().list); }
Value requests(const Value&, Account& account) { return listOf(account.get<Friends>().requests); }

Value accept(const Value& id, Account& account) {
  Friends& own = account.get<Friends>();
  // Removing the request is also the check: if nothing was removed, he never asked or was already
  // accepted, and nobody is added.
  if (!std::erase_if(own.requests, [&](const auto& request) { return request->roleId == id.toInt64(); }))
    throw Refusal{"申请已经过期"};
  auto who = person(id.toInt64());
  own.add(who);
  return who;
}

Value ignore(const Value& message, Account& account) {
  // Goes by the number of the message, where accept goes by the role. A number that isn't there
  // changes nothing.
  std::erase_if(account.get<Friends>().requests,
                [&](const auto& request) { return request->msgId == message.toInt(); });
  return message;
}

Value remove(const Value& id, Account& account) {
  std::erase_if(account.get<Friends>().list, [&](const auto& who) { return who->friendId == id.toInt64(); });
  return id;
}

// Numbers are the role ids here. Whoever is asked agrees after a moment.
Value search(const Value& number, Account&) { return person(number.toInt64()); }

std::optional<Value> ask(const Value& id, Account& account) {
  Friends& own = account.get<Friends>();
  auto who = person(id.toInt64());
  if (!who) throw Refusal{"对方暂时不接受好友申请"};
  if (own.has(*who)) throw Refusal{"你们已经是好友了"};
  // A second request within these three seconds still passes the check above, as the friend isn't
  // in the list yet. Friends::add looks again, which keeps him from being listed twice.
  account.later(3000, [&account, &own, who] {
    own.add(who);
    account.push(FriendCmd::NOTICE_NEW_FRIEND_ADD, who);
  });
  return as(Cmd::SYSTEM_MSG_AUTO_DISAPPEAR, "好友申请已经发出");
}

Value give(const Value& id, Account& account) {
  // The flag is cleared as it is read, so a friend counts for the task once until the next
  // morning. A repeated gift is still answered with the id.
  if (std::exchange(account.get<Friends>().of(id).canFlower, false))
    account.get<Tasks>().advance(Tasks::goals, Tasks::friends);
  return id;
}

Value take(const Value& id, Account& account) {
  bool offered = std::exchange(account.get<Friends>().of(id).canGetFlower, false);
  if (!offered) throw Refusal{"没有可以收取的体力"};
  account.give(ItemVO::STAMINA, stamina);
  return id;
}

// Does nothing while the desk is in use: he may have begun another match in the seconds since the
// invitation.
void meet(const Person& opponent, Account& account) {
  constexpr int friendlyMatch = 2000;  // a row of "matchInfo"
  if (account.get<arena::Desk>().state == arena::Desk::none)
    arena::open(account, {.type = friendlyMatch, .opponent = arena::sideOf(opponent)});
}

// An invited friend who is there agrees after a moment.
Value invite(const Value& id, Account& account) {
  const MyFriendVO& asked = account.get<Friends>().of(id);
  // Decided now, though told only in five seconds. Null means that the friend declines, because he
  // is away, had a mishap or isn't among the people.
  const Person* guest = asked.lastLogoutTime || account.mishap(0.3) ? nullptr : findPerson(asked.friendId);
  account.later(5000, [&account, guest] {
    account.push(guest ? FriendCmd::FRIENDLYMATCH_IN_CHOOSE_TEAM : FriendCmd::FRIENDLYMATCH_CANCEL);
    if (guest)
      meet(*guest, account);
    else
      account.push(Cmd::SYSTEM_MSG_AUTO_DISAPPEAR, "对方暂时不能应战");
  });
  return as(FriendCmd::FRIENDLYMATCH_WAIT_AGREE, {});
}

Value invitation(const Value&, Account& account) {
  const auto& friends = account.get<Friends>().list;
  // With nobody on the list, 20007 does the inviting.
  return friends.empty() ? person(20007) : friends.at(static_cast<size_t>(account.random() * friends.size()));
}

// [friend, whether he plays]
std::optional<Value> acceptInvitation(const Value& asked, Account& account) {
  const Person* host = findPerson(asked[0].toInt64());
  if (host && asked[1].toBool()) meet(*host, account);
  return std::nullopt;
}

Value unreadOf(const Value& id, Account& account) {
  Friends& own = account.get<Friends>();
  own.of(id).hasNewMsg = false;
  auto messages = make<List>();
  // Reading uses the messages up: the predicate puts each one of this friend into the answer and
  // has it erased from the unread. Asking again gives an empty list.
  std::erase_if(own.unread, [&](const auto& message) {
    if (message->sendRoleId != id.toInt64()) return false;
    messages->push_back(message);
    return true;
  });
  return messages;
}

// [friend, text]: he answers after a moment.
Value write(const Value& asked, Account& account) {
  // Called for its refusal alone: a stranger is turned away before a message is made or a reply
  // planned.
  account.get<Friends>().of(asked[0]);
  auto message = make<MailMessageVO>();
  message->receiveRoleId = asked[0].toInt64();
  message->messageBoby = asked[1].toText();
  message->sendTime = epochNow();
  account.later(4000, [&account, id = asked[0]] {
    account.push(MessageCmd::NOTICE_FRIEND_SEND_MSG, Value::list({id, "好的，一言为定！我先去训练了。"}));
  });
  return message;
}

const NewDay morning{[](Account& account) {
  for (const auto& who : account.get<Friends>().list) {
    who->canFlower = true;
    // A fresh record brings back what the table says, so 20002 and 20011 have something to offer
    // again each day, while the others don't.
    who->canGetFlower = person(who->friendId)->canGetFlower;
  }
}};

const Answers answers{{FriendCmd::GET_MYFRIEND_LIST, friends},
                      {FriendCmd::GET_MY_FRIEND_REQUEST, requests},
                      {FriendCmd::ADD_FRIEND_REPLY, accept},
                      {FriendCmd::DELETE_APPLY_FRIEND_MSG, ignore},
                      {FriendCmd::DELETE_FRIEND, remove},
                      {FriendCmd::SEARCH_FRIEND, search},
                      {Cmd::ADD_FRIEND, ask},
                      {FriendCmd::MATCH_END_APPLY_ADD_FRIEND, ask},
                      {FriendCmd::SEND_FLOWER, give},
                      {FriendCmd::FRIEND_GET_FLOWER, take},
                      {FriendCmd::START_FRIENDLY_MATCH, invite},
                      {FriendCmd::FRIENDMATCH_IS_AGREE, invitation},
                      {FriendCmd::FRIENDLYMATCH_SEND_RESULT, acceptInvitation},
                      {MessageCmd::GET_MY_MESSAGE_LIST, unreadOf},
                      {MessageCmd::SEND_MESSAGE, write}};
}  // namespace answers::friends
