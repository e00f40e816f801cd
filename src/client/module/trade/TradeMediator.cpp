#include "module/trade/TradeMediator.h"

#include "model/ItemInfoCache.h"
#include "model/commands/TradeCmd.h"
#include "module/trade/TradeView.h"
#include "quick/ShowAlertMessage.h"

Ref<BaseView> TradeMediator::createView() { return make<TradeView>(*this); }
TradeView& TradeMediator::market() const { return view<TradeView>(); }

std::vector<SocketInterest> TradeMediator::listSocketInterests() {
  return {{TradeCmd::GET_MY_JOIN_TRADE_LIST, handler<&TradeMediator::onMyBids>(this)},
          {TradeCmd::GET_MY_TRADE_LIST, handler<&TradeMediator::onMyOffers>(this)},
          {TradeCmd::GET_BIG_SERVER_TRADE_LIST, handler<&TradeMediator::onMarket>(this)},
          {TradeCmd::ADD_TRADE_WARE, handler<&TradeMediator::onOffered>(this)},
          {TradeCmd::TRADE_WARE, handler<&TradeMediator::onBid>(this)},
          {TradeCmd::CANCEL_ADD_TRADE_WARE, handler<&TradeMediator::onCancelled>(this)},
          {TradeCmd::CANCEL_TRADE_WARE, handler<&TradeMediator::onCancelled>(this)}};
}

TradeMediator::Auctions TradeMediator::auctions(int command) {
  auto& list = lists_[command];
  if (!list && command == TradeCmd::GET_BIG_SERVER_TRADE_LIST)
    search(0, 0, 0);
  else if (!list)
    sendData(command);
  return list;
}

void TradeMediator::search(int kind, int position, int quality) {
  sendData(TradeCmd::GET_BIG_SERVER_TRADE_LIST, Value::list({kind, position, quality}));
}

void TradeMediator::offer(int itemId, int count, int minPrice, int maxPrice) {
  sendData(TradeCmd::ADD_TRADE_WARE, Value::list({itemId, count, minPrice, maxPrice}));
}

void TradeMediator::bid(const TradeVO& auction, int price) {
  sendData(TradeCmd::TRADE_WARE, Value::list({auction.id, price}));
}

void TradeMediator::cancelOffer(const TradeVO& auction) { cancel(TradeCmd::CANCEL_ADD_TRADE_WARE, auction); }
void TradeMediator::cancelBid(const TradeVO& auction) { cancel(TradeCmd::CANCEL_TRADE_WARE, auction); }

void TradeMediator::cancel(int command, const TradeVO& auction) {
  cancelled_ = auction.id;
  sendData(command, auction.id);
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
  std::erase(auctions, nullptr);
  lists_[command] = make<std::vector<Ref<TradeVO>>>(std::move(auctions));
  market().updateListData(lists_[command]);
}

void TradeMediator::onOffered(Ref<TradeVO> auction) {
  lists_.erase(TradeCmd::GET_MY_TRADE_LIST);
  lists_.erase(TradeCmd::GET_BIG_SERVER_TRADE_LIST);
  auto item = auction ? ItemInfoCache::getItemVOById(auction->itemXmlId) : nullptr;
  if (item)
    ShowAlertMessage::onShow(item->name + "x" + std::to_string(auction->itemNum) + "挂牌成功！",
                             {.style = Dialog::YES});
  market().offered();
}

void TradeMediator::onBid(Ref<TradeVO> auction) {
  if (!auction) return;
  if (!market().showsMyBids()) lists_.erase(TradeCmd::GET_MY_JOIN_TRADE_LIST);
  market().updateAuction(auction);
}

void TradeMediator::onCancelled() { market().removeAuction(cancelled_); }
