/*
 * Shows the friends, the requests or the search, with one list widget serving the first two.
 * showTab sets what is visible and then calls fill, which reads the current lists from the proxy;
 * notifications lead back into the same methods. One listener receives all taps and sorts them by
 * button name, and row buttons act on the list's selected item. Somebody found by a search appears
 * on a card of his own, outside the list.
 */
#include "module/friend/FriendView.h"

#include <climits>

#include "base/Number.h"
#include "base/Text.h"
#include "device/Device.h"
#include "model/Manager.h"
#include "module/friend/FriendItemRenderer.h"
#include "module/friend/FriendProxy.h"
#include "quick/PhotoUtil.h"
#include "quick/ShowAlertMessage.h"
#include "runtime/BaseMediator.h"
#include "utils/texts.h"

namespace {
constexpr const char *friendsTab = "friendBtn", *requestsTab = "informBtn", *searchTab = "searchBtn";
}  // namespace

FriendView::FriendView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_friend_ui")),
      list_(WidgetList::inPlaceOf(*ui()->child<Container>("friendList"))),
      search_(ui()->child<Container>("friendAdd")) {
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<FriendItemRenderer>(pack); });
  const RoleVO& role = *Quick::roleVO();
  PhotoUtil::SetCoachHeadImage(role.headImg, search_->child<Container>("playerHead")->child<Image>("head"));
  search_->child<TextField>("myName")->text = role.roleName;
  search_->child<TextField>("myId")->text = role.userNumber;
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  // The friends may not have arrived yet; the count is then 0, and INIT_DATA brings the view here
  // again.
  showFriends();
  hear(FriendProxy::INIT_DATA, &FriendView::showFriends);
  hear(FriendProxy::UPDATA_FRIEND_DATA, &FriendView::fill);
  hear(FriendProxy::UPDATA_FRIEND_REQUEST_DATA, &FriendView::fill);
  hear(FriendProxy::UPDATE_FRIEND_LIST_ITEM, &FriendView::updateListItem);
  hear(FriendProxy::SEARCH_ID_FRIEND, &FriendView::showSearchData);
}

FriendProxy& FriendView::proxy() const { return mediator()->proxy<FriendProxy>(); }

void FriendView::showTab(const std::string& tab) {
  // The card of a person found belongs to one search only, so any change of tab removes it.
  if (found_) found_->dispose();
  found_ = nullptr;
  tab_ = tab;
  // `selectSkin` is visible on the two tabs that can still be chosen and hidden on the current
  // one.
  for (const char* name : {friendsTab, requestsTab, searchTab})
    ui()->child<Button>(name)->skinSprite()->child<Node>("selectSkin")->visible = name != tab;
  search_->visible = tab == searchTab;
  list_->visible = tab != searchTab;
  fill();
}

// Can be called at any time and on any tab: the count is always renewed, the rows only for the tab
// that is shown.
void FriendView::fill() {
  const auto& friends = proxy().myFriendList();
  ui()->child<TextField>("friendNum")->text = std::to_string(friends ? friends->size() : 0);
  if (tab_ == friendsTab) list_->setDataProvider(collect(friends));
  // The first visit to this tab is what makes the proxy ask for the requests.
  if (tab_ == requestsTab) list_->setDataProvider(collect(proxy().friendRequestList()));
  auto empty = ui()->child<TextField>("emptyTf");
  // Hidden until the proxy is ready, so that a list still on its way isn't called empty.
  empty->visible = list_->visible && proxy().isReady && list_->dataProvider()->length() == 0;
  empty->text = tab_ == friendsTab ? "还没有好友，去查找认识新朋友吧" : "没有新的好友申请";
}

// The index is a place among the friends; on the requests' tab it would point at an unrelated row.
void FriendView::updateListItem(int index) {
  if (tab_ == friendsTab) list_->dataProvider()->updateItemAt(index);
}

void FriendView::onTriggered(const Node& target) {
  const std::string& name = target.name;
  if (name == "back") return mediator()->back();
  if (name == friendsTab || name == requestsTab || name == searchTab) return showTab(name);
  if (name == "search") return search();
  // Comes before the look at the selection, because the card isn't a row and carries the id on its
  // button.
  if (name == "searchAddBtn") return proxy().ask(target.data.toInt64());
  if (name == "copyBtn") return device::copyToClipboard(search_->child<TextField>("myId")->text);
  // The type of the selected record tells a request from a friend, so no button can act on the
  // wrong kind.
  Value chosen = list_->selectedItem();
  if (auto from = chosen.record<FriendRequestVO>()) {
    if (name == "friendAddBtn") proxy().accept(*from);
    if (name == "ignoreBtn") proxy().ignore(*from);
  } else if (auto who = chosen.record<MyFriendVO>()) {
    if (name == "sendTiliBtn") proxy().giveStamina(*who);
    if (name == "harvestTiliBtn") proxy().takeStamina(*who);
    // Held as a member because the menu's callbacks use it after this method returns. Assigning a
    // new menu destroys the old one, which disposes its popup.
    if (name == "btnDetail") menu_ = std::make_unique<FriendMenu>(*mediator()->layoutPack(), proxy(), who);
  }
}

void FriendView::search() {
  double number = number::toReal(text::trim(search_->child<TextInput>("userId")->text()));
  // The range keeps the cast within int: 0 and 2147483648 are turned down, and so is NaN, which
  // fails both comparisons. A fraction such as 12.7 is cut to 12.
  if (number >= 1 && number <= INT_MAX) return proxy().search(static_cast<int>(number));
  ShowAlertMessage::onShow(Quick::getLanguage(FriendProxy::nobodyFoundText), {.style = Dialog::YES});
}

// Who was found takes the place of the search, until a tab is chosen.
void FriendView::showSearchData(const MyFriendVO& who) {
  const LayoutPack& pack = *mediator()->layoutPack();
  // Has to come first, as it removes an earlier card and makes the search visible again, which the
  // next line undoes.
  showTab(searchTab);
  search_->visible = false;
  found_ = ui()->add(pack.createSprite("spr_friend_request_item"));
  found_->place(list_->x, list_->y);
  FriendItemRenderer::showPerson(*found_, who);
  found_->child<Node>("ignoreBtn")->visible = false;
  auto accept = found_->child<Node>("friendAddBtn");
  auto add = pack.createButton("btn_friend_add");
  // Under the name of the button it replaces, a tap would be taken for accepting the request
  // selected in the list.
  add->name = "searchAddBtn";
  add->data = who.friendId;
  add->place(accept->x, accept->y);
  found_->replace(*accept, add, true);
}
