/*
 * Shows the shop's tabs and turns taps into purchases. Choosing a tab asks the mediator for its
 * offers; the mediator calls back the matching show method once they are there, and the update
 * methods later refresh rows already shown. The offers belong to the mediator and are shared: the
 * countdown here lowers leftTime in those same records. Purchases of wares and gift bags pass
 * through a dialog held by this view, which sends the order only when confirmed.
 */
#include "module/shop/ShopView.h"

#include "model/ItemInfoCache.h"
#include "model/notifications.h"
#include "module/shop/ShopItemRender.h"
#include "module/shop/ShopMediator.h"
#include "utils/texts.h"

namespace {
constexpr int itemPurchase = 51030;  // a text
constexpr int mostAtOnce = 100;      // of a ware that doesn't run out
constexpr double second = 1000;
}  // namespace

// listFor uses shop_, so shop_ must stay declared ahead of the lists in the class.
ShopView::ShopView(ShopMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_item_bag_ui")),
      shop_(mediator),
      wares_(listFor("body_tab2", "spr_buy_daoju_item_render")),
      giftBags_(listFor("body_tab3", "spr_gift_bag_item_render")),
      vipCards_(mediator, ui()->child<Container>("body_tab4")) {
  for (const char* name : {"tab2", "tab3", "tab4"}) {
    tabButtons.push_back(ui()->child<Container>("tabBox")->child<Button>(name));
    setBtnSkin(*tabButtons.back());
  }
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target); });
  timers().every(second, scope(), [this] { countDown(); });
  // The tab to open counts from 1: 2 gives tabButtons[1], which is "tab3". Values outside 1 to 3
  // open the first.
  size_t tab = mediator.openBody()["tab"].toInt();
  tabChangeHandler(*tabButtons[tab >= 1 && tab <= tabButtons.size() ? tab - 1 : 0]);
  // Each ware row shows a count read from Bag, which is out of date once the bag changes.
  hear(NativeEvent::BAG_CHANGED, &ShopView::updateWares);
}

// Tiles, as far apart as the samples in the body.
Ref<WidgetList> ShopView::listFor(const std::string& body, const std::string& row) {
  auto list = WidgetList::inPlaceOf(*ui()->child<Container>(body));
  list->layout.direction = ListWidget::Layout::tiles;
  list->setItemRendererFactory([pack = shop_.layoutPack(), row] { return make<ShopItemRender>(*pack, row); });
  return list;
}

void ShopView::updateContainer(const std::string& tab) {
  // Bodies are found by the button's name: "tab3" shows "body_tab3" and hides the others, so the
  // names in the layout must match.
  for (const Ref<Button>& button : tabButtons) ui()->child<Node>("body_" + button->name)->visible = button->name == tab;
  if (tab == "tab2") shop_.getWareList();
  if (tab == "tab3") shop_.getGiftBagList();
  if (tab == "tab4") shop_.getVip();
}

void ShopView::showWares() { wares_->setDataProvider(collect(shop_.wares())); }
void ShopView::showGiftBags() { giftBags_->setDataProvider(collect(shop_.giftBags())); }

void ShopView::updateWares() {
  // The data provider may still be null, as the bag can change before the wares have come.
  if (const auto& wares = wares_->dataProvider()) wares->updateAllItem();
}
void ShopView::updateGiftBags() {
  if (const auto& bags = giftBags_->dataProvider()) bags->updateAllItem();
}

void ShopView::countDown() {
  if (!shop_.giftBags()) return;
  // Runs whichever tab is open, so the times are right when the gift bags come into view. 1500 ms
  // goes to 500, then stops at 0.
  for (const auto& bag : *shop_.giftBags()) bag->leftTime = std::max(0, bag->leftTime - static_cast<int>(second));
  updateGiftBags();
}

void ShopView::onTriggered(const Ref<Node>& target) {
  if (target->name == "back") return shop_.back();
  for (const auto& tab : tabButtons)
    if (tab == target) return tabChangeHandler(*tab);
  // Taps on anything that isn't a row with a ShopDTO end here.
  auto row = std::dynamic_pointer_cast<ShopItemRender>(target);
  auto offer = row ? row->data.record<ShopDTO>() : nullptr;
  if (!offer) return;
  // Both lists use the same row class and record type, so only the owning list tells a ware from a
  // gift bag.
  if (row->owner() == wares_.get())
    buyWare(*offer);
  else
    openGiftBag(*offer);
}

void ShopView::buyWare(const ShopDTO& offer) {
  // A limited ware caps the dialog at what is left, so 7 left allows 7; with -1 the cap is
  // mostAtOnce.
  AmountDialog::Trade purchase{.itemId = offer.itemXmlId,
                               .title = Quick::getLanguage(itemPurchase),
                               .most = offer.leftCount > 0 ? offer.leftCount : mostAtOnce,
                               .price = static_cast<double>(offer.getActualPrice()),
                               .currency = offer.coinTypeStr()};
  // The id is copied because the dialog outlives this call, while offer is only a reference.
  // Assigning destroys an earlier dialog.
  purchase_ = std::make_unique<AmountDialog>(*shop_.layoutPack(), purchase,
                                             [this, id = offer.itemXmlId](int count) { shop_.buyWare(id, count); });
}

void ShopView::openGiftBag(const ShopDTO& offer) {
  auto bag = ItemInfoCache::getItemVOById(offer.itemXmlId);
  // Without the item's record there is neither a name for the title nor a library of contents to
  // list.
  if (!bag) return;
  std::string title = Quick::getLanguage(itemPurchase) + " - " + bag->name;
  // The new dialog is built before the assignment destroys the former one, whose destructor
  // disposes of its ui.
  contents_ = std::make_unique<GiftBagDialog>(*shop_.layoutPack(), title, *bag, offer,
                                              [this, id = bag->id] { shop_.buyGiftBag(id); });
}
