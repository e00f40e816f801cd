/*
 * Shows one list widget under four tabs and sends the player's actions on to the mediator or to a
 * dialog. Changing tabs sets which buttons are visible and which command's list is awaited; the
 * rows come at once from the mediator's store or later through updateListData(). Selection and row
 * changes both end in updateButtons(), which enables what needs a chosen auction.
 */
#include "module/trade/TradeView.h"

#include <span>

#include "layout/LayoutPack.h"
#include "model/Manager.h"
#include "model/commands/TradeCmd.h"
#include "model/notifications.h"
#include "module/trade/TradeItemRender.h"

namespace {
struct Tab {
  const char* name;
  int command;  // 0: it has nothing of its own, only what is searched for there
  std::vector<std::string_view> buttons;
};
const Tab tabs[] = {
    {"auctionBtn", TradeCmd::GET_BIG_SERVER_TRADE_LIST, {"myAuctionBtn", "bidBtn", "aPriceBtn", "searchBtn"}},
    {"systemBtn", 0, {"bidBtn", "aPriceBtn", "searchBtn"}},
    {"myBuyBtn", TradeCmd::GET_MY_JOIN_TRADE_LIST, {"myAuctionBtn", "bidBtn", "aPriceBtn", "cancelBuyBtn"}},
    {"mySellBtn", TradeCmd::GET_MY_TRADE_LIST, {"myAuctionBtn", "cancelAuctionBtn"}}};
constexpr const char* actions[] = {"myAuctionBtn", "searchBtn",    "bidBtn",
                                   "aPriceBtn",    "cancelBuyBtn", "cancelAuctionBtn"};
// Skips the first two names, so buttons that work without an auction must stay at the front of the
// array.
const std::span forChosen = std::span(actions).subspan(2);  // these need an auction
}  // namespace

TradeView::TradeView(TradeMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_trade_ui")),
      trade_(mediator),
      list_(WidgetList::inPlaceOf(*ui()->child<Container>("list"))),
      sell_(add(make<MySellView>(mediator))),
      bid_(add(make<TradeBidView>(mediator))),
      purchase_(add(make<TradeAPriceView>(mediator))),
      search_(add(make<TradeSearchView>(mediator))) {
  list_->layout.gapDown = 2;
  list_->layout.left = list_->layout.top = list_->layout.bottom = 4;  // room for what lies around the chosen one
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<TradeItemRender>(*pack); });
  list_->on(Event::change, scope(), [this](Event&) { updateButtons(); });
  for (const Tab& tab : tabs) {
    tabButtons.push_back(ui()->child<Button>(tab.name));
    setBtnSkin(*tabButtons.back());
  }
  ui()->on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  // Closing the sell dialog leads to the player's own offers, where a new lot will be listed.
  sell_->onClose = [this] { tabChangeHandler(*ui()->child<Button>("mySellBtn")); };
  // Needs the loop above to have filled the tab buttons.
  tabChangeHandler(*tabButtons.front());
  updateTradePoint();
  hear(NativeEvent::BAG_CHANGED, &TradeView::updateWares);
  hear(NativeEvent::UPDATE_MANAGER, &TradeView::updateTradePoint);
}

// Under the system tab the awaited command is 0, so shows() would turn the search answer away. If
// the player moves to his own offers before it comes, updateContainer() overwrites this and the
// answer is stored without being shown.
void TradeView::awaitSearch() { listed_ = TradeCmd::GET_BIG_SERVER_TRADE_LIST; }

void TradeView::updateContainer(const std::string& name) {
  tab_ = name;
  // The result is used unchecked, so the name must be one from the table.
  const Tab& tab = *std::find_if(std::begin(tabs), std::end(tabs), [&](const Tab& tab) { return tab.name == name; });
  for (const char* button : actions)
    ui()->child<Node>(button)->visible = std::count(tab.buttons.begin(), tab.buttons.end(), button) > 0;
  // The old selection belongs to the previous tab and must not carry over to this one's rows.
  list_->setSelectedIndex(-1);
  auto auctions = tab.command ? trade_.auctions(tab.command) : nullptr;
  listed_ = tab.command;
  // A stored list is shown at once. The system tab goes the same way with null, as it has no
  // answer to wait for.
  if (auctions || !tab.command) return updateListData(auctions);
  list_->setDataProvider(nullptr);  // another tab's auctions must not get this one's buttons meanwhile
  updateButtons();
}

void TradeView::updateButtons() {
  for (const char* name : forChosen) ui()->child<Button>(name)->setEnabled(chosen() != nullptr);
  const auto& auctions = list_->dataProvider();
  // The note appears only for a list that is there and has no rows. While a request is under way
  // the provider is null and the note stays hidden.
  ui()->child<Node>("emptyTf")->visible = auctions && auctions->length() == 0;
}

void TradeView::updateListData(const TradeMediator::Auctions& auctions) {
  list_->setDataProvider(collect(auctions));
  list_->scrollToPosition(0, 0);
  updateButtons();
}

void TradeView::closeBidding() {
  bid_->close();
  purchase_->close();
}

void TradeView::changeRow(int index, const Ref<TradeVO>& auction) {
  if (auction)
    list_->dataProvider()->setItemAt(auction, index);
  else
    list_->dataProvider()->removeItemAt(index);
  // Removing a row can take away the chosen auction or the last one in the list.
  updateButtons();
}

void TradeView::updateWares() {
  if (sell_->visible) sell_->update();
}

void TradeView::updateTradePoint() {
  ui()->child<TextField>("tradePointTF")->text = "剩余交易点：" + std::to_string(Quick::roleVO()->tradePoint);
}

void TradeView::onTriggered(const Node& target) {
  // Tabs are told apart by the button object itself, the other buttons by name.
  for (const auto& tab : tabButtons)
    if (tab.get() == &target) return tabChangeHandler(*tab);
  const std::string& name = target.name;
  if (name == "back") return trade_.back();
  if (name == "searchBtn") return search_->open();
  if (name == "myAuctionBtn") {
    sell_->open();
    return sell_->fill();
  }
  // From here on each action needs an auction. The tests above must come first, or searching and
  // selling would demand a selection too.
  auto auction = chosen();
  if (!auction) return;
  if (name == "bidBtn") bid_->show(auction);
  if (name == "aPriceBtn") purchase_->show(auction);
  if (name == "cancelBuyBtn") trade_.cancelBid(*auction);
  if (name == "cancelAuctionBtn") trade_.cancelOffer(*auction);
}
