/*
 * Draws one list row for either a friend or a friend request, told apart by the record type in the
 * item. Both go through showPerson for the name, picture, title and state, so a request is first
 * copied into a friend record. Rows are rebuilt from scratch on each setData, and showFriend then
 * adds what concerns friends alone.
 */
#include "module/friend/FriendItemRenderer.h"

#include "model/table/CityInfo.h"
#include "model/table/TitleVO.h"
#include "model/wire/FriendRequestVO.h"
#include "quick/PhotoUtil.h"
#include "utils/texts.h"

namespace {
constexpr int onlineText = 51017, onlineColor = 0x00FF1E, offlineColor = 0xFFFFFF;

std::string stateOf(const MyFriendVO& who) {
  // A logout time of 0 means online; any other value means offline, whatever atServer says.
  if (who.lastLogoutTime != 0) return "离线";
  auto city = CityInfoStatic::getInfoByCode(who.atServer);
  // A server code without a city falls back to the general text for being online.
  return city ? "正在" + city->city : Quick::getLanguage(onlineText);
}
}  // namespace

void FriendItemRenderer::setData(const Value& item) {
  ListRow::setData(item);
  // Cleared before the type is known, so a reused row doesn't keep its former person, and an item
  // of neither type leaves it empty.
  removeAll(true);
  if (auto who = item.record<MyFriendVO>()) return showFriend(*who);
  auto from = item.record<FriendRequestVO>();
  if (!from) return;
  // Just the fields that showPerson reads are filled in. The flower flags stay unset, as the
  // request row has no such buttons.
  MyFriendVO who;
  who.friendId = from->roleId;
  who.friendName = from->roleName;
  who.headImg = from->headImg;
  who.titleXmlId = from->titleXmlId;
  who.lastLogoutTime = from->lastLogoutTime;
  auto row = add(pack_->createSprite("spr_friend_request_item"));
  row->name = "request" + std::to_string(from->msgId);  // a double click on one's buttons doesn't hit the next one's
  showPerson(*row, who);
}

void FriendItemRenderer::showFriend(const MyFriendVO& who) {
  // An id of 0 marks an empty place in the list, drawn with its own sprite and no data.
  if (!who.friendId) {
    add(pack_->createSprite("spr_friend_item_null"));
    return;
  }
  auto row = add(pack_->createSprite("spr_friend_item"));
  showPerson(*row, who);
  // Tests the same field as stateOf, so colour and text agree.
  row->child<TextField>("state")->format.color = who.lastLogoutTime == 0 ? onlineColor : offlineColor;
  // The two buttons differ: sending disappears when it isn't possible, while harvesting stays in
  // view but disabled.
  row->child<Node>("sendTiliBtn")->visible = who.canFlower;
  row->child<Button>("harvestTiliBtn")->setEnabled(who.canGetFlower);
}

void FriendItemRenderer::showPerson(Container& row, const MyFriendVO& who) {
  row.child<TextField>("palyerName")->text = who.friendName;
  row.child<TextField>("palyerName")->shrink = true;
  row.child<TextField>("state")->text = stateOf(who);
  PhotoUtil::SetCoachHeadImage(who.headImg, row.child<Container>("playerHead")->child<Image>("head"));
  PhotoUtil::getRoleTitleSpr(TitleInfoCache::getTitleNameById(who.titleXmlId),
                             TitleInfoCache::getTitleQualityById(who.titleXmlId),
                             Value::list({who.friendId, who.friendName, who.titleXmlId}), row);
}
