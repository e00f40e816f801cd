/*
 * Shows the activity tabs, the sign-in calendar and the login gifts, all fed by the proxy. The
 * constructor fills the lists, picks the first tab or the bare calendar, and draws what the proxy
 * already holds; notifications redraw it when replies come. Taps end in onTriggered, which uses
 * the names and data that the rows have set. An early sign-in takes a detour: the server's offer
 * opens a dialog, and only its button sends the offer back.
 */
#include "module/activityTemplet/ActivityTempletView.h"

#include "model/table/DiamondBuyingInfo.h"
#include "model/table/PriviewGiftInfo.h"
#include "module/activityTemplet/ActivityRows.h"
#include "quick/Alert.h"
#include "quick/details.h"
#include "quick/prompts.h"
#include "runtime/BaseMediator.h"
#include "runtime/Module.h"
#include "utils/Defined.h"

namespace {
constexpr double tabGap = 10, dayHeight = 88, giftWidth = 120;
}  // namespace

ActivityTempletView::ActivityTempletView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_activity_ui")),
      tabs_(WidgetList::inPlaceOf(*ui()->child<Container>("itemList"))),
      days_(WidgetList::inPlaceOf(*ui()->child<Container>("qiandaoList"))),
      gifts_(WidgetList::inPlaceOf(*ui()->child<Container>("sprBanner")
                                        ->child<Container>("sprGiftContainer")
                                        ->child<Container>("sprGiftList"))) {
  auto pack = mediator.layoutPack();
  gifts_->layout.direction = ListWidget::Layout::horizontal;
  gifts_->setItemRendererFactory([=, this] { return make<SignSpecialGiftItemRender>(pack, proxy()); });
  gifts_->setDataProvider(collect(PriviewGiftInfoCache::getPriviewGiftInfoVec()));
  days_->setItemRendererFactory([=, this] { return make<MonthlyItemRender>(*pack, proxy()); });
  tabs_->layout.gapDown = tabGap;
  tabs_->setItemRendererFactory([=] { return make<ActivityTab>(pack); });
  // Set before a tab is selected below, so that this first choice already decides whether the
  // calendar shows.
  tabs_->on(Event::change, scope(), [this](Event&) { showActivity(tabs_->selectedItem().record<ActivityVO>()); });
  tabs_->setDataProvider(collect(ActivityStatic::getActivityOnShow(the<Defined>().serverTime)));
  // The calendar starts hidden and stays so if there is no activity to select.
  showActivity(nullptr);
  bool isToGold = !mediator.openBody()["openView"].isNull();  // no tab is chosen then, and the calendar shows
  if (isToGold)
    days_->visible = true;
  else
    tabs_->setSelectedIndex(0);
  showDays();
  updateGifts();
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  // Without a row there is nothing to point at, and front() on an empty list would be undefined.
  guide("Guide505",
        [this] { return tabs_->itemRenders().empty() ? nullptr : search(tabs_->itemRenders().front(), "itemBtn"); });
  hear(ActivityTempletProxy::INIT_DATA, &ActivityTempletView::showDays);
  hear(ActivityTempletProxy::UPDATE_REWARD_ITEM, &ActivityTempletView::updateDays);
  hear(ActivityTempletProxy::GIFTS, &ActivityTempletView::updateGifts);
  hear(ActivityTempletProxy::OFFER, &ActivityTempletView::openEarlySignDialog);
}

ActivityTempletView::~ActivityTempletView() {
  // The dialog isn't a child that this view has added, so it is closed here. Its button calls back
  // into the view.
  if (dialog_) dialog_->dispose();
}

ActivityTempletProxy& ActivityTempletView::proxy() const { return mediator()->proxy<ActivityTempletProxy>(); }

void ActivityTempletView::showActivity(const Ref<ActivityVO>& activity) {
  // No activity, or one of another type, hides the calendar.
  days_->visible = activity && activity->type == ActivityVO::SIGN_IN;
}

// The next day that can be signed comes into view.
void ActivityTempletView::showDays() {
  days_->setDataProvider(collect(proxy().monthlyRewardList()));
  // A row is 88 high: with day 5 signed last, the list scrolls to 440 and day 6 stands at the top.
  days_->setVerticalScrollPosition(proxy().lastSignDay() * dayHeight);
}

void ActivityTempletView::updateDays() {
  // The rows read their records again without a new data provider.
  days_->dataProvider()->updateAllItem();
  days_->setVerticalScrollPosition(proxy().lastSignDay() * dayHeight);
}

void ActivityTempletView::updateGifts() {
  gifts_->dataProvider()->updateAllItem();
  // Two claimed gifts scroll by 240, which brings the third to the left edge. This fits gifts that
  // are claimed in order.
  gifts_->setHorizontalScrollPosition(proxy().getGotLoginGiftCount() * giftWidth);
}

void ActivityTempletView::openEarlySignDialog(const Value& offer) {
  // The price depends on how often he has signed early: after two times, the third price applies.
  int time = proxy().hasPreSignTimes() + 1;
  auto price = DiamondBuyingInfoXml::getInfoByTypeAndTimes(DiamondBuyingInfo::SIGN_IN, time);
  // No price for that number means that the limit is reached, so a prompt replaces the dialog.
  if (!price) return Quick::openPrompt("今天不能再预签了");
  // A second offer replaces a dialog that is still open.
  if (dialog_) dialog_->dispose();
  dialog_ = Quick::ShowAlertTip("spr_yuxian_qiandao", {}, mediator()->layoutPack().get());
  dialog_->child<TextField>("bodyTf")->text = "您是否花费" + std::to_string(price->costDimond) + "钻石进行签到？";
  dialog_->child<TextField>("tipTf")->text = "（当天第" + std::to_string(time) + "次预签）";
  // The lambda holds its own copy of the offer, because the button is pressed long after this call
  // has returned.
  dialog_->child<Button>("btnEarlySign")->on(Event::triggered, dialog_->scope(), [this, offer](Event&) {
    proxy().signEarly(offer);
    dialog_->dispose();
  });
}

// Tells the buttons apart by name. Exact names come first, then the prefixes, as boxes and gifts
// are numbered. The data means something different each time: a place in the calendar, an item's
// id or a number of login days.
void ActivityTempletView::onTriggered(const Node& target) {
  if (target.name == "closeBtn")
    mediator()->back();
  else if (target.name == "goldBallBtn")
    Module::OpenModule("GoldenBallModule");
  else if (target.name == "btnGet")
    proxy().signIn(target.data.toInt());
  else if (target.name.starts_with("iconBox"))
    Quick::showItemDetailUI(target.data.toInt());
  else if (target.name.starts_with("gift"))
    proxy().getGift(target.data.toInt());
}
