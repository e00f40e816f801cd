/*
 * Draws the rows of the activity screen: activity tabs, calendar days and login gifts. Each
 * setData fills a row from its record and returns early if the item isn't one of the expected
 * type. The rows handle no taps themselves: they put names and data on their buttons, and the
 * view's onTriggered goes by these. What can be signed or claimed is asked of the proxy at drawing
 * time, so a row must be set again after the proxy changes.
 */
#include "module/activityTemplet/ActivityRows.h"

#include "model/table/ActivityVO.h"
#include "model/table/PriviewGiftInfo.h"
#include "quick/SharedPacks.h"
#include "quick/icons.h"

namespace {
constexpr int rewardsOfDay = 5;
constexpr double digitWidth = 15;  // by which a single digit stands further right
}  // namespace

void ActivityTab::setData(const Value& item) {
  ListRow::setData(item);
  // A row can be given new data, so the old picture goes first. frame_ is cleared with it, or
  // setSelected would reach for a removed frame.
  removeAll(true);
  frame_ = nullptr;
  auto activity = item.record<ActivityVO>();
  if (!activity) return;
  std::string picture = "img_biaoqian_huodong_" + std::to_string(activity->icon);
  // An activity without a picture of its own gets number 1000.
  auto button = add(make<Button>(pack_->createImage(pack_->hasImage(picture) ? picture : "img_biaoqian_huodong_1000")));
  button->name = "itemBtn";
  frame_ = add(pack_->createImage("img_huodong_kuang"));
  // The frame lies over the button and must let touches through.
  frame_->touchable = false;
  frame_->visible = isSelected();
}

void ActivityTab::setSelected(bool selected) {
  ListRow::setSelected(selected);
  // There is no frame before the first valid activity.
  if (frame_) frame_->visible = selected;
}

MonthlyItemRender::MonthlyItemRender(const LayoutPack& pack, const ActivityTempletProxy& proxy)
    : proxy_(proxy), row_(add(pack.createSprite("spr_qiandaotiao"))) {
  for (int i = 1; i <= rewardsOfDay; i++) {
    auto box = row_->child<Container>("iconBox" + std::to_string(i));
    // The box itself has to be the target, because it holds the item's id and not the icon within.
    box->touchGroup = true;
    Triggered::on(*box);
  }
}

void MonthlyItemRender::setData(const Value& item) {
  ListRow::setData(item);
  auto day = item.record<MonthlyLoginRewardVO>();
  if (!day) return;
  bool canSign = proxy_.canSign(*day);
  auto button = row_->child<Button>("btnGet");
  button->visible = canSign;
  // Places count from 1: the first row sends 1.
  button->data = index + 1;
  row_->child<Node>("getImg")->visible = day->isSignUp;
  // Just one of the three shows: the button, the signed mark or the unsigned mark. canSign is
  // false for a signed day.
  row_->child<Node>("notGetImg")->visible = !canSign && !day->isSignUp;

  for (size_t i = 0; i < rewardsOfDay; i++) {
    auto box = row_->child<Container>("iconBox" + std::to_string(i + 1));
    // With three items, boxes 4 and 5 are hidden and skipped, so itemIds isn't read past its end.
    box->visible = i < day->itemIds.size();
    if (!box->visible) continue;
    box->data = day->itemIds[i];
    Quick::SetItemIcon(box->child<Image>("icon"), day->itemIds[i]);
    // The counts may be fewer than the items; the number then stays blank.
    box->child<TextField>("numTf")->text = i < day->nums.size() ? std::to_string(day->nums[i]) : "";
  }

  auto place = row_->child<Container>("sprDay");
  place->removeAll(true);
  // Day 7 is set at 15 and day 12 at 0.
  place->add(Quick::bitmapNumber(Quick::domainPack(), day->dayOfMonth))->x = day->dayOfMonth < 10 ? digitWidth : 0;
}

SignSpecialGiftItemRender::SignSpecialGiftItemRender(Ref<LayoutPack> pack, const ActivityTempletProxy& proxy)
    : pack_(std::move(pack)),
      proxy_(proxy),
      cell_(pack_->createSprite("spr_wupinlan")),
      button_(add(make<Button>(cell_))) {}

void SignSpecialGiftItemRender::setData(const Value& item) {
  ListRow::setData(item);
  auto gift = item.record<PriviewGiftInfo>();
  if (!gift) return;
  bool claimed = proxy_.hasGift(gift->id);
  // The view looks for the prefix "gift" and sends the data, which is the number of days and not
  // the gift's id.
  button_->name = "gift" + std::to_string(gift->logicDate);
  button_->data = gift->logicDate;
  Quick::SetItemIcon(cell_->child<Image>("icon"), gift->itemID);
  cell_->child<Node>("gougou")->visible = claimed;
  // After three login days only the unclaimed gift of day 3 is due. Other unclaimed ones show
  // their giveDate.
  bool due = !claimed && gift->logicDate == proxy_.hasLoginDays();
  auto label = cell_->child<Button>("btnDay");
  label->setSkin(pack_->createButtonSkin(due ? "btn_day_due" : "btn_day"));
  label->setText(claimed ? "已领取" : due ? "领取" : gift->giveDate);
  label->setEnabled(!claimed);
}
