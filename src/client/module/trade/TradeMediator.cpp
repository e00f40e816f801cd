/*
 * Keeps the auction lists behind the trade screen, each stored under the socket command that asks
 * for it. A tab asks for its list through auctions(), the answer reaches keep(), and the view gets
 * it only if it still shows that command. Offers, bids and cancellations go out as commands, and
 * their answers either alter one row through change() or drop a whole list through forget(). The
 * offering flag, the cancellation queue and the tab of the last bid carry what the answers
 * themselves leave out.
 */
#include "module/trade/TradeMediator.h"

#include "model/ItemInfoCache.h"
#include "model/commands/TradeCmd.h"
#include "model/refusal.h"
#include "module/trade/TradeView.h"
#include "quick/ShowAlertMessage.h"

Ref<BaseView> TradeMediator::createView() { return make<TradeView>(*this); }
TradeView& TradeMediator::market() const { return view<TradeView>(); }

void TradeMediator::onRegister() {
  BaseMediator::onRegister();
  the<GameSocket>().listen("connect", scope(),
                           [this](auto&) { onRefused(); });  // the old connection's answers are lost
}

std::vector<SocketInterest> TradeMediator::listSocketInterests() {
  return {{TradeCmd::GET_MY_JOIN_TRADE_LIST, handler<&TradeMediator::onMyBids>(this)},
          {TradeCmd::GET_MY_TRADE_LIST, handler<&TradeMediator::onMyOffers>(this)},
          {TradeCmd::GET_BIG_SERVER_TRADE_LIST, handler<&TradeMediator::onMarket>(this)},
          {TradeCmd::ADD_TRADE_WARE, handler<&TradeMediator::onOffered>(this)},
          {TradeCmd::TRADE_WARE, handler<&TradeMediator::onBid>(this)},
          {TradeCmd::CANCEL_ADD_TRADE_WARE, handler<&TradeMediator::onCancelled>(this)},
          {TradeCmd::CANCEL_TRADE_WARE, handler<&TradeMediator::onCancelled>(this)}};
}

std::vector<NotificationInterest> TradeMediator::listNotificationInterests() {
  return {{NativeEvent::SERVER_REFUSED, this, &TradeMediator::onRefused}};
}

// A null return means the request has just been sent and the rows will come through keep(). The
// market needs its three filters even when unfiltered, hence the zeros; the other lists take no
// arguments.
TradeMediator::Auctions TradeMediator::auctions(int command) {
  auto& list = lists_[command];
  if (!list && command == TradeCmd::GET_BIG_SERVER_TRADE_LIST)
    sendData(command, Value::list({0, 0, 0}));
  else if (!list)
    sendData(command);
  return list;
}

// The view must be told first: a tab without a list of its own would otherwise ignore the answer.
// That answer comes under the market's command, so it replaces the stored market list.
void TradeMediator::search(int kind, int position, int quality) {
  market().awaitSearch();
  sendData(TradeCmd::GET_BIG_SERVER_TRADE_LIST, Value::list({kind, position, quality}));
}

void TradeMediator::offer(int itemId, int count, int minPrice, int maxPrice) {
  // Sets the flag and tests its old value in one step, so a further call sends nothing until
  // onOffered() or onRefused() clears it.
  if (std::exchange(offering_, true)) return;
  sendData(TradeCmd::ADD_TRADE_WARE, Value::list({itemId, count, minPrice, maxPrice}));
}

void TradeMediator::bid(const TradeVO& auction, int price) {
  // Remembered now because the player may have changed tabs by the time onBid() runs.
  bidOn_ = market().tab();
  sendData(TradeCmd::TRADE_WARE, Value::list({auction.id, price}));
}

void TradeMediator::cancelOffer(const TradeVO& auction) {
  // Queued in sending order, since onCancelled() takes the oldest entry for each answer.
  cancelled_.push_back({TradeCmd::GET_MY_TRADE_LIST, auction.id});
  sendData(TradeCmd::CANCEL_ADD_TRADE_WARE, auction.id);
}

void TradeMediator::cancelBid(const TradeVO& auction) {
  cancelled_.push_back({TradeCmd::GET_MY_JOIN_TRADE_LIST, auction.id});
  sendData(TradeCmd::CANCEL_TRADE_WARE, auction.id);
}

void TradeMediator::onMyBids(std::vector<Ref<TradeVO>> auctions) {
  keep(TradeCmd::GET_MY_JOIN_TRADE_LIST, std::move(auctions));
}
void TradeMediator::onMyOffers(std::vector<Ref<TradeVO>> auctions) {
  keep(TradeCmd::GET_MY_TRADE_LIST, std::move(auctions));
}
void TradeMediator::onMarket(std::vector<Ref<TradeVO>> auctions) {
  keep(TradeCmd::GET_BIG_SERVER_TRADE_LIST, std::move(auctions));
}

void TradeMediator::keep(int command, std::vector<Ref<TradeVO>> auctions) {
  // change() reads the id through each entry, so a null must not get into a stored list.
  std::erase(auctions, nullptr);
  lists_[command] = make<std::vector<Ref<TradeVO>>>(std::move(auctions));
  if (market().shows(command)) market().updateListData(lists_[command]);
}

void TradeMediator::onOffered(Ref<TradeVO> auction) {
  offering_ = false;
  // The player's own offers are asked for again at once if they are on screen. The market is
  // merely erased and is next requested when its tab is opened.
  forget(TradeCmd::GET_MY_TRADE_LIST);
  lists_.erase(TradeCmd::GET_BIG_SERVER_TRADE_LIST);
  auto item = auction ? ItemInfoCache::getItemVOById(auction->itemXmlId) : nullptr;
  if (item)
    ShowAlertMessage::onShow(item->name + "x" + std::to_string(auction->itemNum) + "挂牌成功！",
                             {.style = Dialog::YES});
  market().offered();
}

void TradeMediator::onBid(Ref<TradeVO> auction) {
  if (!auction) return;
  market().closeBidding();
  // A bid raised from the player's own bids only updates that row. From the market tab the lot
  // leaves the market list, from the system tab its row is replaced, and both ways the list of
  // bids is out of date.
  if (bidOn_ == "myBuyBtn") return change(TradeCmd::GET_MY_JOIN_TRADE_LIST, auction->id, auction);
  change(TradeCmd::GET_BIG_SERVER_TRADE_LIST, auction->id, bidOn_ == "auctionBtn" ? nullptr : auction);
  forget(TradeCmd::GET_MY_JOIN_TRADE_LIST);
}

void TradeMediator::onCancelled() {
  // With cancellations of 11 and 12 under way, a refusal empties the queue. The answer to the
  // other one then ends up here, and both lists are dropped.
  if (cancelled_.empty()) {  // after a refusal it is not known which one this was
    forget(TradeCmd::GET_MY_TRADE_LIST);
    return forget(TradeCmd::GET_MY_JOIN_TRADE_LIST);
  }
  change(cancelled_.front().list, cancelled_.front().id, nullptr);
  cancelled_.pop_front();
}

void TradeMediator::onRefused() {
  cancelled_.clear();
  offering_ = false;
}

// An id that is not in the list changes nothing. A list on screen is changed through the view, so
// that its rows and buttons follow; a hidden one is changed in place.
void TradeMediator::change(int command, int id, const Ref<TradeVO>& auction) {
  const Auctions& list = lists_[command];
  if (!list) return forget(command);  // an outdated one may still be shown
  auto old = std::ranges::find(*list, id, &TradeVO::id);
  if (old == list->end()) return;
  if (market().shows(command))
    market().changeRow(static_cast<int>(old - list->begin()), auction);
  else if (auction)
    *old = auction;
  else
    list->erase(old);
}

// The old rows stay on screen until the new answer replaces them.
void TradeMediator::forget(int command) {
  lists_.erase(command);
  if (market().shows(command)) auctions(command);
}
