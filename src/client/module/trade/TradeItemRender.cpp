/*
 * Draws one auction as a row of the market, with its ware, prices and state. The same row serves
 * the manager's own auctions and those of others: stateOf tells them apart by the seller's id and
 * words the outcome from that side.
 */
#include "module/trade/TradeItemRender.h"

#include "base/Number.h"
#include "model/ItemInfoCache.h"
#include "model/Manager.h"
#include "quick/icons.h"
#include "utils/format.h"

namespace {
std::string stateOf(const TradeVO& auction) {
  int64_t me = Quick::roleVO()->id;
  // Whether an auction still runs is read from tradeState for one's own and from the time left for
  // the others.
  bool own = auction.roleId == me, runs = own ? auction.tradeState == 0 : auction.leftTime != 0;
  if (runs) return StringUtil::formatTimes(number::wrapToInt(auction.leftTime / 1000));
  // One's own ended auction counts as unsold when no time is left and nobody has bid, otherwise as
  // sold.
  if (own) return auction.leftTime == 0 && auction.currPrice == 0 ? "流拍" : "拍卖成功";
  return auction.maxRoleId == me ? "竞拍成功" : "竞拍失败";
}
}  // namespace

TradeItemRender::TradeItemRender(const LayoutPack& pack) : content_(add(pack.createSprite("spr_ware_item"))) {
  content_->child<TextField>("tradeNameTF")->shrink = true;
  for (const char* price : {"minPriceTF", "maxPriceTF", "aPriceTF"}) content_->child<TextField>(price)->fitOneLine();
  // Hides the glow that the layout brings along until the row is chosen.
  setSelected(false);
}

void TradeItemRender::setData(const Value& item) {
  ListRow::setData(item);
  auto auction = item.record<TradeVO>();
  if (!auction) return;
  auto write = [this](const char* field, const std::string& text) { content_->child<TextField>(field)->text = text; };
  auto ware = ItemInfoCache::getItemVOById(auction->itemXmlId);
  write("tradeNameTF", ware ? ware->name : "");
  write("tradeLvTF", ware ? std::to_string(ware->level) : "");
  write("tradeNumTF", std::to_string(auction->itemNum) + "张");
  write("aPriceTF", std::to_string(auction->maxPrice));
  write("maxPriceTF", std::to_string(auction->currPrice));
  // One field serves two prices: the manager's own bid if there is one, else the lowest price. The
  // label written next makes the same choice and must stay in step.
  write("minPriceTF", std::to_string(auction->myPrice ? auction->myPrice : auction->minPrice));
  write("tradeTypeTF", auction->myPrice ? "我的出价：" : "拍卖底价：");
  write("trdeStateTF", stateOf(*auction));
  Quick::replaceIcon(*content_, auction->itemXmlId);
}

void TradeItemRender::setSelected(bool selected) {
  ListRow::setSelected(selected);
  content_->child<Node>("s9_faguang_kuangkuang")->visible = selected;
}
