#pragma once
#include "model/wire/FriendRequestVO.h"
#include "model/wire/MyFriendVO.h"
#include "runtime/BaseProxy.h"

// The manager's friends and those who want to be. It hears of them whatever screen is open.
class FriendProxy : public BaseProxy {
 public:
  static constexpr int nobodyFoundText = 51025;
  static constexpr Notification<> INIT_DATA{"FriendProxy_INIT_DATA"};
  static constexpr Notification<> UPDATA_FRIEND_DATA{"UPDATA_FRIEND_DATA"};
  static constexpr Notification<> UPDATA_FRIEND_REQUEST_DATA{"UPDATA_FRIEND_REQUEST_DATA"};
  static constexpr Notification<MyFriendVO> SEARCH_ID_FRIEND{"SEARCH_ID_FRIEND"};         // with who was found
  static constexpr Notification<int> UPDATE_FRIEND_LIST_ITEM{"UPDATE_FRIEND_LIST_ITEM"};  // with his place in the list
  FriendProxy() : BaseProxy("FriendProxy") {}

  using Friends = std::vector<Ref<MyFriendVO>>;
  using Requests = std::vector<Ref<FriendRequestVO>>;
  const Ref<Friends>& myFriendList() const { return friends_; }  // null before the server has told
  const Ref<Requests>& friendRequestList();                      // the first call asks for it

  void search(int userNumber);
  void ask(int64_t roleId);  // to become a friend
  void accept(const FriendRequestVO& from);
  void ignore(const FriendRequestVO& from);
  void remove(const MyFriendVO& who);
  void invite(const MyFriendVO& who);  // to a friendly match
  void giveStamina(const MyFriendVO& to);
  void takeStamina(const MyFriendVO& from);

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onFriends(Friends friends);
  void onRequests(Requests requests);
  void onRefused();
  void onFound(Ref<MyFriendVO> who);
  void onAccepted(const MyFriendVO& who);
  void onIgnored(int messageId);
  void onRemoved(int64_t friendId);
  void onRequest(const FriendRequestVO& from);
  void onNewFriend(const MyFriendVO& who);
  void onLeft(int64_t friendId);
  void onLogout(const Value& change);
  void onStaminaGiven(int64_t friendId);
  void onStaminaTaken(int64_t friendId);
  void onStaminaOffered(int64_t friendId);
  void onInvitationSent();
  void onInvitation(const MyFriendVO& from);
  void onInvitationSettled();
  void onStranger(const Value& offer);

  void add(const MyFriendVO& who);
  void drop(int64_t friendId);
  void sort();
  void mark(int64_t friendId, bool MyFriendVO::*flag, bool on);

  Ref<Friends> friends_;
  Ref<Requests> requests_;
  bool awaitsRequests_ = false;  // `requests_` is empty until they come
  Scope scope_;
};
