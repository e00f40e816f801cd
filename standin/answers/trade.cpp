/*
 * Runs an auction house in which the manager trades with made-up sellers and bidders. One Market
 * per account holds the auctions; requests reach it through market(), which first ends whatever
 * has run out. Money and goods leave the account when he bids or offers, and come back through
 * take and end: take refunds him when his leading bid is replaced, end hands over what was won,
 * sold or left unsold. Other people's bids against him come later, through timers set by compete.
 */
#include <algorithm>
#include <random>

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/ItemInfoCache.h"
#include "model/PlayerVO.h"
#include "model/commands/TradeCmd.h"
#include "model/wire/TradeVO.h"
#include "standin/Answers.h"
#include "standin/People.h"

namespace answers::trade {
// Times are in milliseconds, as in epochNow() and account.later().
constexpr double second = 1000, hour = 3600 * second;
constexpr int currency = ItemVO::DIAMOND;

using Auctions = std::vector<Ref<TradeVO>>;

// State 0 is running; end sets 1, and nothing sets it back.
bool runs(const TradeVO& auction) { return auction.tradeState == 0; }

// A card is for players of its quality and line, and not each line has some of each quality.
bool isForSomebody(const ItemVO& card) {
  return std::ranges::any_of(rows<PlayerVO>(), [&card](const auto& player) {
    // The two number the lines in opposite directions: a card with classify 1 fits position 4, one
    // with 4 fits position 1.
    return player->quality == card.propertyLevel && player->position == 5 - card.classify;
  });
}

// Others put things up, bid against the manager, and buy what he offers.
struct Market {
  explicit Market(Account& account);

  Ref<TradeVO> open(int64_t seller, int item, int count, int minPrice, int maxPrice, double lasts);
  Ref<TradeVO> find(const Value& id) const;
  void restock();
  void settle();  // what has run out
  void end(TradeVO& auction);
  void take(TradeVO& auction, int64_t who, int price);  // whoever bid before him gets his money back
  void compete(int id, double after);                   // somebody bids against the manager, or for what he sells

  Account& account;
  const int64_t me;
  Auctions all;
  // Serves as the last id given out and also steers the pattern in restock.
  int opened = 0;

 private:
  std::minstd_rand chance_;  // the same market in every run
  int dice(int sides) { return static_cast<int>(chance_() % sides); }
  int64_t somebody() { return people()[dice(static_cast<int>(people().size()))].id; }
};

Market::Market(Account& account) : account(account), me(account.role->id) {
  restock();
  if (!account.isVeteran) return;  // he has never been here
  open(me, 50033, 2, 16, 40, 5 * hour);
  // 20 is below the price of 40 to buy at once, so the auction goes on with a bid on it.
  take(*all.back(), somebody(), 20);
  // Ended by hand and not through end, which would give him the goods.
  open(me, 60034, 5, 80, 0, 0)->tradeState = 1;
  // His bid of 90 is only written down. Had it gone through take, the 99 bid next would refund him
  // 90 diamonds that he never paid.
  open(somebody(), 50044, 2, 80, 0, 7 * hour)->myPrice = 90;
  take(*all.back(), somebody(), 99);
  auto won = open(somebody(), 50052, 1, 100, 200, 0);
  won->tradeState = 1;
  won->maxRoleId = me;
  won->myPrice = won->currPrice = 140;
}

Ref<TradeVO> Market::open(int64_t seller, int item, int count, int minPrice, int maxPrice, double lasts) {
  auto auction = make<TradeVO>();
  auction->id = ++opened;
  auction->roleId = seller;
  auction->itemXmlId = item;
  auction->itemNum = count;
  // A maxPrice of 0 means that it can't be bought at once.
  auction->minPrice = minPrice;
  auction->maxPrice = maxPrice;
  auction->endTime = epochNow() + lasts;
  all.push_back(auction);
  return auction;
}

Ref<TradeVO> Market::find(const Value& id) const {
  for (const auto& auction : all)
    if (auction->id == id.toInt()) return auction;
  throw Refusal{"该拍卖已经不存在"};
}

void Market::restock() {
  constexpr int wanted = 40, skillBook = 55000;
  // Ended auctions go, except those that he opened or bid on, which stay in his lists until he
  // cancels them.
  std::erase_if(all, [this](const auto& one) { return !runs(*one) && one->roleId != me && !one->myPrice; });
  std::vector<Ref<ItemVO>> wares;
  for (const auto& item : rows<ItemVO>())
    if (item->isCanTrade && (item->type == 1 || item->type == 2) && isForSomebody(*item)) wares.push_back(item);
  auto offered = [this](const auto& one) { return runs(*one) && one->roleId != me; };
  // Fills up to 40 running auctions of others. Those he has bid on count among them.
  for (auto missing = wanted - std::ranges::count_if(all, offered); missing > 0; missing--) {
    // Each tenth auction is a skill book; the others step through the wares seven at a time, so
    // that neighbours in the table don't come up together.
    const ItemVO& item = opened % 10 == 9 ? *rowBy<&ItemVO::id>(skillBook) : *wares[opened * 7 % wares.size()];
    int count = 1 + dice(9), least = item.basePrice * count;
    // Each draw has a line of its own: compilers differ in which argument comes first.
    double lasts = (0.2 + dice(240) / 10.0) * hour;
    // opened still has its old value while the arguments are worked out: with 0, 4 or 8 there is
    // no price to buy at once, otherwise it is twice the least.
    auto auction = open(somebody(), item.id, count, least, opened % 4 ? least * 2 : 0, lasts);
    // By now open has raised the count, so auctions 3, 6, 9 and so on start with a bid. It is at
    // most one and a half times the least price and thus doesn't reach the price that would end
    // them.
    if (opened % 3 != 0) continue;
    int price = least + least * dice(6) / 10;
    take(*auction, somebody(), price);
  }
}

void Market::settle() {
  // Goes through a copy of the list, so that the loop doesn't depend on what happens to the list
  // while an auction is ended.
  for (const auto& auction : Auctions(all))
    if (runs(*auction) && auction->endTime <= epochNow()) end(*auction);
}

// A price above 0 means that somebody bid. Then the goods go to the leading bidder and the price
// to the seller; without a bid the goods return to the seller. Only the manager's share is carried
// out, since the others have no accounts. Callers check runs first, because a second call would
// pay out again.
void Market::end(TradeVO& auction) {
  auction.tradeState = 1;
  auction.endTime = epochNow();
  bool sold = auction.currPrice > 0;
  if (sold ? auction.maxRoleId == me : auction.roleId == me) account.give(auction.itemXmlId, auction.itemNum);
  if (sold && auction.roleId == me) account.give(currency, auction.currPrice);
}

void Market::take(TradeVO& auction, int64_t who, int price) {
  // Has to come before the two lines below overwrite who led and with how much. It also covers
  // raising his own bid: going from 100 to 120, he has paid 120 and gets 100 back.
  if (auction.maxRoleId == me) account.give(currency, auction.currPrice);
  auction.maxRoleId = who;
  auction.currPrice = price;
  // Stays when he is outbid, so that the auction remains among his bids.
  if (who == me) auction.myPrice = price;
  if (auction.maxPrice && price >= auction.maxPrice) end(auction);
}

// A manager gets what a thing is worth, so that nothing is earned by selling again. Against him others bid up to twice
// its worth, but for every third thing they stop at it.
void Market::compete(int id, double after) {
  // Keeps the id and looks the auction up when the time comes, because it may have ended or been
  // cancelled by then. One call brings one bid at most.
  account.later(after, [this, id] {
    settle();
    for (const auto& auction : Auctions(all)) {
      if (auction->id != id || !runs(*auction)) continue;
      double worth = 1.0 * rowBy<&ItemVO::id>(auction->itemXmlId)->basePrice * auction->itemNum;
      // A tenth more and 1 on top: 100 becomes 111. Without a bid so far that gives 1, and the
      // least price wins.
      int price = std::max(auction->minPrice, auction->currPrice * 11 / 10 + 1);
      // For a worth of 100 and id 7, a bid of 180 is answered with 199, but one of 190 would need
      // 210, above the limit of 200, and stands.
      if (price <= (auction->roleId == me || id % 3 == 0 ? worth : 2 * worth)) take(*auction, somebody(), price);
    }
  });
}

// As it stands now.
Ref<TradeVO> shown(const TradeVO& auction) {
  // leftTime is filled in on a copy; the auction itself knows only when it ends.
  auto copy = make<TradeVO>(auction);
  copy->leftTime = runs(auction) ? std::max(0.0, auction.endTime - epochNow()) : 0;
  return copy;
}

Market& market(Account& account) {
  Market& market = account.get<Market>();
  market.settle();
  return market;
}

template <class Fits>
Value listed(const Market& market, Fits fits) {
  auto list = make<List>();
  for (const auto& auction : market.all)
    if (fits(*auction)) list->push_back(shown(*auction));
  return list;
}

Value myBids(const Value&, Account& account) {
  // Takes in those where he was outbid or has won, until cancelBid clears myPrice.
  return listed(market(account), [](const TradeVO& auction) { return auction.myPrice != 0; });
}

Value myOffers(const Value&, Account& account) {
  return listed(market(account), [&](const TradeVO& auction) { return auction.roleId == account.role->id; });
}

// [kind, position, quality], 0 for all
Value region(const Value& asked, Account& account) {
  constexpr int recruitCards = 420;
  int kind = asked[0].toInt(), position = asked[1].toInt(), quality = asked[2].toInt();
  Market& all = market(account);
  // Comes after market() has ended the overdue ones, so that their places are filled before the
  // list is drawn up.
  all.restock();
  return listed(all, [&](const TradeVO& auction) {
    auto item = ItemInfoCache::getItemVOById(auction.itemXmlId);
    // His own offers and those he bid on are left out here, as they have lists of their own.
    return runs(auction) && auction.roleId != all.me && !auction.myPrice &&
           (!kind || item->type == (kind == recruitCards ? 1 : 2)) && (!position || item->classify == position) &&
           (!quality || item->propertyLevel == quality);
  });
}

// One point for each piece, not for each auction: offering 5 pieces takes 5 points.
void payPoints(int count, Account& account) {
  int left = account.role->tradePoint - count;
  if (left < 0) throw Refusal{"交易点不足"};
  account.set("tradePoint", left);
}

// [item, count, least price, price to buy it at once]
Value offer(const Value& asked, Account& account) {
  int itemId = asked[0].toInt(), count = asked[1].toInt(), least = asked[2].toInt(), most = asked[3].toInt();
  auto item = ItemInfoCache::getItemVOById(itemId);
  if (!item || !item->isCanTrade || count < 1) throw Refusal{"该道具无法拍卖"};
  if (least < 1) throw Refusal{"请填写拍卖底价"};
  // 0 means no price to buy at once and passes.
  if (most && most < least) throw Refusal{"一口价不能低于拍卖底价"};
  // Counted before the points are taken, so that a lack of goods doesn't cost points.
  if (account.count(itemId) < count) throw Refusal{item->name + "不足"};
  payPoints(count, account);
  account.pay(itemId, count);
  Market& all = market(account);
  auto auction = all.open(all.me, itemId, count, least, most, 12 * hour);
  all.compete(auction->id, 20 * second);
  return shown(*auction);
}

Value cancelOffer(const Value& asked, Account& account) {
  Market& all = market(account);
  auto auction = all.find(asked);
  if (auction->roleId != all.me) throw Refusal{"这不是您的拍卖"};
  if (runs(*auction) && auction->currPrice) throw Refusal{"已经有人出价，不能取消"};
  // Without a bid, end returns the goods. An auction that ended earlier has already paid out and
  // is only taken off the list.
  if (runs(*auction)) all.end(*auction);
  std::erase(all.all, auction);
  return 1;
}

// [auction, price]
Value bid(const Value& asked, Account& account) {
  Market& all = market(account);
  auto auction = all.find(asked[0]);
  int price = asked[1].toInt();
  if (!runs(*auction)) throw Refusal{"拍卖已经结束"};
  if (auction->roleId == all.me) throw Refusal{"不能竞拍自己的物品"};
  if (price < auction->minPrice || price <= auction->currPrice) throw Refusal{"出价太低"};
  // He needs the full new price even when he leads already, because his earlier bid comes back
  // only in take.
  if (account.count(currency) < price) throw Refusal{"", Cmd::DIAMOND_NOT_ENOUGH};  // bound ones don't count here
  // Bidding exactly the price to buy at once costs no points.
  if (price != auction->maxPrice) payPoints(auction->itemNum, account);
  account.pay(currency, price);
  // Paid before this call, since at the price to buy at once it ends the auction and hands over
  // the goods right away. The rival bid set up below then finds it ended and does nothing.
  all.take(*auction, all.me, price);
  all.compete(auction->id, 40 * second);
  return shown(*auction);
}

Value cancelBid(const Value& asked, Account& account) {
  Market& all = market(account);
  auto auction = all.find(asked);
  auction->myPrice = 0;
  // Bidder 0 at price 0 stands for no bid: take refunds him, and bidding starts again from the
  // least price. If he was outbid, he already has his money back.
  if (runs(*auction) && auction->maxRoleId == all.me) all.take(*auction, 0, 0);
  return 1;
}

// Sets the points to 100; what was left over is not added.
const NewDay morning{[](Account& account) { account.set("tradePoint", 100); }};
const Answers answers{{TradeCmd::GET_MY_JOIN_TRADE_LIST, myBids},     {TradeCmd::GET_MY_TRADE_LIST, myOffers},
                      {TradeCmd::GET_BIG_SERVER_TRADE_LIST, region},  {TradeCmd::ADD_TRADE_WARE, offer},
                      {TradeCmd::CANCEL_ADD_TRADE_WARE, cancelOffer}, {TradeCmd::TRADE_WARE, bid},
                      {TradeCmd::CANCEL_TRADE_WARE, cancelBid}};
}  // namespace answers::trade
