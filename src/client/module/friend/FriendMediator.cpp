/*
 * Creates the friends' view and ties notifications to its methods. Those that announce a change in
 * a list carry no data, so the view reads the lists back from the proxy when it refills. Only the
 * changed row's index and the person found by a search travel with their notification.
 */
#include "module/friend/FriendMediator.h"

#include "components/NativeEvent.h"
#include "module/friend/FriendProxy.h"
#include "module/friend/FriendView.h"

FriendMediator::FriendMediator(Ref<OpenBody> body) : BaseMediator("FriendMediator", std::move(body)) {
  title = "我的好友";
}

Ref<BaseView> FriendMediator::createView() { return make<FriendView>(*this); }

std::vector<NotificationInterest> FriendMediator::listNotificationInterests() {
  return {{FriendProxy::INIT_DATA, onView<&FriendView::showFriends>()},
          {FriendProxy::UPDATA_FRIEND_DATA, onView<&FriendView::fill>()},
          {FriendProxy::UPDATA_FRIEND_REQUEST_DATA, onView<&FriendView::fill>()},
          {NativeEvent::UPDATE_MAINSTATE, onView<&FriendView::fill>()},  // somebody has written
          {FriendProxy::UPDATE_FRIEND_LIST_ITEM, onView<&FriendView::updateListItem>()},
          {FriendProxy::SEARCH_ID_FRIEND, onView<&FriendView::showSearchData>()}};
}

Ref<BaseMediator> createFriendMediator(Ref<OpenBody> body) { return make<FriendMediator>(std::move(body)); }
