/*
 * Shows an auction's fixed price and, on confirmation, bids exactly that. show has to come before
 * onOk, which works on the auction kept there.
 */
#include "module/trade/TradeAPriceView.h"

#include "model/ItemInfoCache.h"
#include "quick/ShowAlertMessage.h"

void TradeAPriceView::show(Ref<TradeVO> auction) {
  auction_ = std::move(auction);
  auto item = ItemInfoCache::getItemVOById(auction_->itemXmlId);
  write("tradeNameTF", item ? item->name : "");
  write("tradeNumTF", std::to_string(auction_->itemNum) + "张");
  write("aPriceTF", std::to_string(auction_->maxPrice));
  write("tradePointTF", std::to_string(auction_->maxPrice));
  open();
}

void TradeAPriceView::onOk() {
  // A price of 0 means that the auction can't be bought at once; the player is told so and the
  // dialog closes.
  if (auction_->maxPrice > 0) return trade.bid(*auction_, auction_->maxPrice);
  ShowAlertMessage::onShow("该物品不支持一口价拍卖", {.style = Dialog::YES});
  close();
}
