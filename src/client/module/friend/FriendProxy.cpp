/*
 * Keeps the friends and the requests for friendship in step with the server and tells the screen
 * when they change. Public methods only send commands; the lists change later, in the handlers
 * that listSocketInterests ties to replies and to notices the server sends unasked. After a change
 * the handlers send a notification, and listeners read the lists again. A null list means that it
 * hasn't been received, which is different from an empty one, and several handlers choose between
 * patching and fetching by it.
 */
#include "module/friend/FriendProxy.h"

#include "codec/Xml.h"
#include "model/Cmd.h"
#include "model/FriendNews.h"
#include "model/MessageManager.h"
#include "model/commands/FriendCmd.h"
#include "model/refusal.h"
#include "quick/ShowAlertMessage.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "utils/texts.h"

namespace {
constexpr int invitationText = 51023, invitationSentText = 51024;
constexpr int secondsToAnswer = 15;
}  // namespace

std::vector<SocketInterest> FriendProxy::listSocketInterests() {
  return {{FriendCmd::GET_MYFRIEND_LIST, handler<&FriendProxy::onFriends>(this)},
          {FriendCmd::GET_MY_FRIEND_REQUEST, handler<&FriendProxy::onRequests>(this)},
          {FriendCmd::SEARCH_FRIEND, handler<&FriendProxy::onFound>(this)},
          {FriendCmd::ADD_FRIEND_REPLY, handler<&FriendProxy::onAccepted>(this)},
          {FriendCmd::DELETE_APPLY_FRIEND_MSG, handler<&FriendProxy::onIgnored>(this)},
          {FriendCmd::DELETE_FRIEND, handler<&FriendProxy::onRemoved>(this)},
          {FriendCmd::NOTICE_NEW_FRIENDREQUEST, handler<&FriendProxy::onRequest>(this)},
          {FriendCmd::NOTICE_NEW_FRIEND_ADD, handler<&FriendProxy::onNewFriend>(this)},
          {FriendCmd::NOTICE_DELETE_BY_FRIEND, handler<&FriendProxy::onLeft>(this)},
          {FriendCmd::NOTICE_FRIEND_ONLINE_STATE_CHANGE, handler<&FriendProxy::onLogout>(this)},
          {FriendCmd::SEND_FLOWER, handler<&FriendProxy::onStaminaGiven>(this)},
          {FriendCmd::FRIEND_GET_FLOWER, handler<&FriendProxy::onStaminaTaken>(this)},
          {FriendCmd::FRIEND_SEND_FLOWER_NOTICE, handler<&FriendProxy::onStaminaOffered>(this)},
          {FriendCmd::FRIENDLYMATCH_WAIT_AGREE, handler<&FriendProxy::onInvitationSent>(this)},
          {FriendCmd::FRIENDMATCH_IS_AGREE, handler<&FriendProxy::onInvitation>(this)},
          {FriendCmd::FRIENDLYMATCH_CANCEL, handler<&FriendProxy::onInvitationSettled>(this)},
          {FriendCmd::FRIENDLYMATCH_IN_CHOOSE_TEAM, handler<&FriendProxy::onInvitationSettled>(this)},
          {FriendCmd::GET_ROLE_PLAYER_DEPUTY, noted()},
          {FriendCmd::STRANG_TO_FRIEND, handler<&FriendProxy::onStranger>(this)}};
}

std::vector<NotificationInterest> FriendProxy::listNotificationInterests() {
  return {{NativeEvent::SERVER_REFUSED, this, &FriendProxy::onRefused}};
}

void FriendProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  // Stays up until onFriends hides it.
  Quick::showWaiting();
  sendData(FriendCmd::GET_MYFRIEND_LIST);
}

// Loads the requests lazily. After a successful send an empty list stands in for the answer, so
// that later calls, one for each refill of the tab, don't send the command again. If sending fails
// the list stays null and the next call tries once more.
const Ref<FriendProxy::Requests>& FriendProxy::friendRequestList() {
  if (!requests_ && sendDataWithSequence(FriendCmd::GET_MY_FRIEND_REQUEST)) {
    requests_ = make<Requests>();
    awaitsRequests_ = true;
  }
  return requests_;
}

// None of these touches the lists. What the screen shows changes only when a handler below gets
// the server's answer.
void FriendProxy::search(int userNumber) { request(FriendCmd::SEARCH_FRIEND, userNumber); }
void FriendProxy::ask(int64_t roleId) { sendData(Cmd::ADD_FRIEND, roleId); }
void FriendProxy::accept(const FriendRequestVO& from) { sendData(FriendCmd::ADD_FRIEND_REPLY, from.roleId); }
// Names the message and not the sender, as onIgnored does when the answer comes.
void FriendProxy::ignore(const FriendRequestVO& from) { sendData(FriendCmd::DELETE_APPLY_FRIEND_MSG, from.msgId); }
void FriendProxy::remove(const MyFriendVO& who) { request(FriendCmd::DELETE_FRIEND, who.friendId); }
void FriendProxy::invite(const MyFriendVO& who) { sendDataWithSequence(FriendCmd::START_FRIENDLY_MATCH, who.friendId); }
void FriendProxy::giveStamina(const MyFriendVO& to) { request(FriendCmd::SEND_FLOWER, to.friendId); }
void FriendProxy::takeStamina(const MyFriendVO& from) { request(FriendCmd::FRIEND_GET_FLOWER, from.friendId); }

void FriendProxy::onFriends(Friends friends) {
  Quick::hideWaiting();
  // Sorting and the searches by id dereference each entry, so nulls have to go first.
  std::erase(friends, nullptr);
  friends_ = make<Friends>(std::move(friends));
  sort();
  // Set before the notifications, because the view shows its hint about an empty list only when
  // this is true.
  isReady = true;
  Module::SendNotification(UPDATA_FRIEND_DATA);
  // Goes further than the notification before it: the view answers this one by switching to the
  // friends' tab, not just by refilling.
  Module::SendNotification(INIT_DATA);
}

void FriendProxy::onRequests(Requests requests) {
  std::erase(requests, nullptr);
  requests_ = make<Requests>(std::move(requests));
  // From here on a refusal of some other command leaves the list alone.
  awaitsRequests_ = false;
  Module::SendNotification(UPDATA_FRIEND_REQUEST_DATA);
}

// They may have been refused: whoever looks next asks again.
void FriendProxy::onRefused() {
  // The handler isn't told which command was refused, so the flag decides: only a list still
  // waited for is dropped.
  if (std::exchange(awaitsRequests_, false)) requests_ = nullptr;
}

void FriendProxy::onFound(Ref<MyFriendVO> who) {
  if (who)
    Module::SendNotification(SEARCH_ID_FRIEND, *who);
  else
    ShowAlertMessage::onShow(Quick::getLanguage(nobodyFoundText), {.style = Dialog::YES});
}

void FriendProxy::onAccepted(const MyFriendVO& who) {
  add(who);
  sort();
  // Removes every request from this player, even if he has sent several.
  if (requests_) std::erase_if(*requests_, [&](const auto& request) { return request->roleId == who.friendId; });
  Module::SendNotification(UPDATA_FRIEND_REQUEST_DATA);
  Module::SendNotification(UPDATA_FRIEND_DATA);
}

void FriendProxy::onIgnored(int messageId) {
  // Matches one message, so another request from the same player stays.
  if (requests_) std::erase_if(*requests_, [&](const auto& request) { return request->msgId == messageId; });
  Module::SendNotification(UPDATA_FRIEND_REQUEST_DATA);
}

// The manager ended the friendship himself, so the messages with that friend go too; onLeft, where
// the other side did, keeps them.
void FriendProxy::onRemoved(int64_t friendId) {
  drop(friendId);
  MessageManager::removeMessage(friendId);
}

// Without a list the whole of it is fetched, since a list made of this one request would pass for
// complete and friendRequestList would never ask for the rest.
void FriendProxy::onRequest(const FriendRequestVO& from) {
  if (requests_)
    requests_->push_back(make<FriendRequestVO>(from));
  else
    sendData(FriendCmd::GET_MY_FRIEND_REQUEST);
  Module::SendNotification(UPDATA_FRIEND_REQUEST_DATA);
}

// As with requests, one friend is added only to a list that is there; otherwise all are asked for.
void FriendProxy::onNewFriend(const MyFriendVO& who) {
  if (friends_)
    add(who);
  else
    sendData(FriendCmd::GET_MYFRIEND_LIST);
  Module::SendNotification(UPDATA_FRIEND_DATA);
}

void FriendProxy::onLeft(int64_t friendId) { drop(friendId); }

// The change is a pair: [friend's id, his new lastLogoutTime]. The time is the sort key, so the
// list has to be sorted again and shown as a whole.
void FriendProxy::onLogout(const Value& change) {
  if (!friends_) return;
  for (const auto& who : *friends_)
    if (who->friendId == change[0].toInt64()) who->lastLogoutTime = change[1].toDouble();
  sort();
  Module::SendNotification(UPDATA_FRIEND_DATA);
}

void FriendProxy::onStaminaGiven(int64_t friendId) { mark(friendId, &MyFriendVO::canFlower, false); }

void FriendProxy::onStaminaTaken(int64_t friendId) { mark(friendId, &MyFriendVO::canGetFlower, false); }

void FriendProxy::onStaminaOffered(int64_t friendId) { mark(friendId, &MyFriendVO::canGetFlower, true); }

void FriendProxy::onInvitationSent() {
  // onInvitationSettled hides this when the match is cancelled or moves on to the choice of a
  // team.
  ShowAlertMessage::onShowDialogue(Quick::getLanguage(invitationSentText), secondsToAnswer, {.style = Dialog::NONE});
}

// Who doesn't answer in time says nothing; the server knows.
void FriendProxy::onInvitation(const MyFriendVO& from) {
  // Makes one callback per button. The id is copied because `from` is only a reference and the
  // answer comes after this method has returned. For friend 42 the buttons send [42, true] and
  // [42, false].
  auto answer = [this, id = from.friendId](bool accepts) {
    return Callback<>(scope_, [this, id, accepts] {
      sendData(FriendCmd::FRIENDLYMATCH_SEND_RESULT, Value::list({id, accepts}));
    });
  };
  ShowAlertMessage::onShowDialogue(xml::escape(from.friendName) + Quick::getLanguage(invitationText), secondsToAnswer,
                                   {.ok = answer(true), .cancel = answer(false)});
}

void FriendProxy::onInvitationSettled() { ShowAlertMessage::hideDialogue(); }
void FriendProxy::onStranger(const Value& offer) { the<FriendNews>().addFriendData = offer; }

void FriendProxy::add(const MyFriendVO& who) {
  if (!friends_) friends_ = make<Friends>();
  // A friend already known is replaced, not doubled, so an id stays unique and mark can stop at
  // the first match.
  std::erase_if(*friends_, [&](const auto& known) { return known->friendId == who.friendId; });
  friends_->push_back(make<MyFriendVO>(who));
}

void FriendProxy::drop(int64_t friendId) {
  if (friends_) std::erase_if(*friends_, [friendId](const auto& who) { return who->friendId == friendId; });
  // Sent even if nobody was removed; the refill is then merely repeated.
  Module::SendNotification(UPDATA_FRIEND_DATA);
}

// Whoever is online comes first.
void FriendProxy::sort() {
  // Ascending by lastLogoutTime, and stable: times 0, 500, 0 become 0, 0, 500 with the two zeros
  // in their former order. The list must exist, which callers see to.
  std::stable_sort(friends_->begin(), friends_->end(),
                   [](const auto& a, const auto& b) { return a->lastLogoutTime < b->lastLogoutTime; });
}

// Sets one flag of one friend and has only his row redrawn. An unknown id or a missing list is
// ignored.
void FriendProxy::mark(int64_t friendId, bool MyFriendVO::*flag, bool on) {
  if (!friends_) return;
  auto who = std::find_if(friends_->begin(), friends_->end(),
                          [friendId](const auto& who) { return who->friendId == friendId; });
  if (who == friends_->end()) return;
  (**who).*flag = on;
  // The index counts from 0, so the third friend gives 2. It fits the rows on screen because each
  // change of the list's order or length is followed by UPDATA_FRIEND_DATA, which refills them.
  Module::SendNotification(UPDATE_FRIEND_LIST_ITEM, static_cast<int>(who - friends_->begin()));
}
