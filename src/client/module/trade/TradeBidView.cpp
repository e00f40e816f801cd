/*
 * Shows an auction with a proposed price that the player can change, and bids what the field holds
 * on confirmation.
 */
#include "module/trade/TradeBidView.h"

#include "model/ItemInfoCache.h"

TradeBidView::TradeBidView(TradeMediator& mediator)
    : TradeDialog(mediator, "spr_bid_ui"), price_(priceInput("myPriceTF")) {}

// Proposes the least, or a tenth more than the highest bid.
void TradeBidView::show(Ref<TradeVO> auction) {
  auction_ = std::move(auction);
  auto item = ItemInfoCache::getItemVOById(auction_->itemXmlId);
  int highest = auction_->currPrice;
  write("tradeNameTF", item ? item->name : "");
  write("tradeNumTF", std::to_string(auction_->itemNum) + "张");
  write("maxPriceTF", std::to_string(highest));
  write("tradePointTF", std::to_string(auction_->itemNum));
  // Multiplied in 64 bits, as eleven times a high bid may not fit an int. The division drops the
  // fraction: 205 gives 225.
  price_->setText(std::to_string(highest ? highest * int64_t{11} / 10 : auction_->minPrice));
  open();
}

void TradeBidView::onOk() { trade.bid(*auction_, price(*price_)); }
