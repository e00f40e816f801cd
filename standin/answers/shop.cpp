/*
 * Runs three counters of the shop: wares without a limit, gift bags in timed offers, and VIP
 * cards. What is sold and at what price stands in the tables here, and a purchase names just an
 * item, so the price isn't taken from the client. Each list and each purchase builds its offer
 * from the table row. Bought keeps what an account has used up of the gift bags and how long its
 * VIP cards last. A new day takes back the raised VIP level once no card runs.
 */
#include <algorithm>

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/ItemInfoCache.h"
#include "model/wire/ShopDTO.h"
#include "model/wire/VipShopDTO.h"
#include "standin/Answers.h"

namespace answers::shop {
constexpr int gold = ItemVO::GOLD, diamonds = ItemVO::DIAMOND, points = ItemVO::POINTS;
constexpr double hour = 3'600'000, day = 24 * hour;

struct Ware {
  int item, coin, price, discount = 0;
};
constexpr Ware wares[] = {
    {75001, gold, 200},         {75003, gold, 900},     {75005, diamonds, 12},      {75007, diamonds, 99, 85},
    {75004, points, 30},        {75006, points, 120},   {50031, gold, 8'000},       {50032, gold, 8'000},
    {50033, gold, 8'000},       {50034, gold, 8'000},   {60061, diamonds, 200},     {50042, diamonds, 80},
    {50043, diamonds, 80},      {50044, diamonds, 80},  {50053, diamonds, 260},     {50054, diamonds, 260, 90},
    {50100, diamonds, 680, 90}, {60032, gold, 6'000},   {60034, gold, 6'000},       {60043, diamonds, 60},
    {60044, diamonds, 60},      {60100, diamonds, 480}, {55000, points, 40},        {75002, gold, 400},
    {75008, diamonds, 190},     {60063, diamonds, 200}, {50052, diamonds, 260},     {60031, gold, 6'000},
    {60033, gold, 6'000},       {60074, diamonds, 400}, {70000, diamonds, 100, 80}, {60042, diamonds, 60},
    {60053, diamonds, 100},     {60054, diamonds, 100}, {50011, gold, 500},         {50012, gold, 500},
    {50013, gold, 500},         {50022, gold, 2'000},   {50023, gold, 2'000},       {50024, gold, 2'000},
};

// An offer lasts for the given milliseconds and is then followed by the next. The level is tested
// on buying; the list shows bags above his level too.
struct GiftBag {
  int item, coin, price, discount, count;  // the last: how often it can be bought, −1 without end
  double lasts;
  int level;  // that a manager needs
};
constexpr GiftBag giftBags[] = {
    {80001, gold, 40'000, 50, 1, 3 * day, 1},    {80006, gold, 12'000, 0, -1, 20 * hour, 1},
    {80002, diamonds, 80, 0, 5, 7 * day, 3},     {80003, diamonds, 320, 85, 3, 2 * day + 5 * hour, 5},
    {80004, diamonds, 880, 90, 2, 12 * hour, 8}, {80005, diamonds, 1'980, 0, 1, 20 * day, 12}};

struct VipCard {
  int item, price, days;
};
constexpr VipCard vipCards[] = {{90001, 180, 7}, {90002, 580, 30}, {90003, 1'480, 90}};

// Gift bags are counted for each offer separately, so a new offer starts from nothing without a
// reset.
struct Bought {
  std::map<std::pair<int, int>, int> giftBags;  // how often; by item, and by the offer's number
  std::map<int, double> vipCards;               // until when
  bool isRaised = false;                        // his VIP level, by one, while any of them runs
};

// Takes the table by reference, so the row it returns lives as long as the table. An item that
// isn't on this counter is refused, even if another one sells it.
template <class Offer, size_t size>
const Offer& find(const Offer (&offers)[size], const Value& item) {
  for (const Offer& offer : offers)
    if (offer.item == item.toInt()) return offer;
  throw Refusal{"该商品已经下架"};
}

Ref<ShopDTO> offerOf(const Ware& ware) {
  auto offer = make<ShopDTO>();
  offer->itemXmlId = ware.item;
  offer->coinType = ware.coin;
  offer->price = ware.price;
  offer->discount = ware.discount;
  // A count of -1 means without a limit, as in the gift bag table.
  offer->leftCount = -1;
  return offer;
}

// The next offer follows at once, with as many.
int& boughtOf(const GiftBag& bag, Account& account) {
  // Time is cut into stretches of the offer's length, counted from the epoch. With offers of 12
  // hours, hour 30 falls into number 2 and hour 36 begins number 3. The first look at a number
  // adds it with 0, and the reference lets the caller raise it.
  return account.get<Bought>().giftBags[{bag.item, static_cast<int>(epochNow() / bag.lasts)}];
}

Ref<ShopDTO> offerOf(const GiftBag& bag, Account& account) {
  auto offer = offerOf(Ware{bag.item, bag.coin, bag.price, bag.discount});
  // Bags that can be bought without end keep the -1 that the plain offer has set.
  if (bag.count >= 0) offer->leftCount = bag.count - boughtOf(bag, account);
  offer->buyCondition = bag.level > 1 ? "教练" + std::to_string(bag.level) + "级" : "无";
  // The rest of the current stretch: at hour 30, an offer of 12 hours has run for 6 and has 6
  // left. The longest, 20 days, is 1,728,000,000 ms and fits an int; one of 25 days would not.
  offer->leftTime = static_cast<int>(bag.lasts - std::fmod(epochNow(), bag.lasts));
  return offer;
}

Ref<VipShopDTO> offerOf(const VipCard& card, Account& account) {
  auto offer = make<VipShopDTO>();
  offer->itemXmlId = card.item;
  offer->coinType = diamonds;
  offer->price = card.price;
  // A card he never bought is entered with the time 0, which counts as run out. The lower limit
  // keeps past ends from showing as negative time.
  offer->leftTime = std::max(0.0, account.get<Bought>().vipCards[card.item] - epochNow());
  return offer;
}

Value wareList(const Value&, Account&) {
  auto list = make<List>();
  for (const Ware& ware : wares) list->push_back(offerOf(ware));
  return list;
}

Value giftBagList(const Value&, Account& account) {
  auto list = make<List>();
  for (const GiftBag& bag : giftBags) list->push_back(offerOf(bag, account));
  return list;
}

Value vipCardList(const Value&, Account& account) {
  auto list = make<List>();
  for (const VipCard& card : vipCards) list->push_back(offerOf(card, account));
  return list;
}

// [item, count]
Value buyWare(const Value& asked, Account& account) {
  auto offer = offerOf(find(wares, asked[0]));
  int count = asked[1].toInt();
  // The count comes from the client. Below 1 the sum would be zero or negative, so it is refused
  // before paying.
  if (count < 1 || count > 100) throw Refusal{"请选择数量"};
  account.pay(offer->coinType, offer->getActualPrice() * count);
  account.give(offer->itemXmlId, count);
  return 1;
}

Value buyGiftBag(const Value& asked, Account& account) {
  const GiftBag& bag = find(giftBags, asked[0]);
  auto offer = offerOf(bag, account);
  if (account.role->roleLevel < bag.level) throw Refusal{"教练等级不足"};
  // Tests for exactly 0, as -1 stands for no limit and must pass.
  if (offer->leftCount == 0) throw Refusal{"购买次数已经用完"};
  account.pay(offer->coinType, offer->getActualPrice());
  account.give(bag.item, 1);
  // Counted after the payment, so a refused one doesn't use up the offer. The answer is built anew
  // to show the lower count.
  boughtOf(bag, account)++;
  return offerOf(bag, account);
}

Value buyVipCard(const Value& asked, Account& account) {
  const VipCard& card = find(vipCards, asked);
  Bought& bought = account.get<Bought>();
  account.pay(diamonds, card.price);
  double begin = epochNow();  // or when the others have run out
  // Cards follow one another whatever their kind. If one has 3 days left, a new card of 30 days
  // ends in 33. Ends in the past change nothing, as the time starts from now.
  for (const auto& [item, end] : bought.vipCards) begin = std::max(begin, end);
  bought.vipCards[card.item] = begin + card.days * day;
  // The level rises with the first card and not again for further ones. If the last has run out
  // but the new day hasn't come, the flag is still set and the level stays as it is.
  if (!std::exchange(bought.isRaised, true)) account.set("vipLevel", account.role->vipLevel + 1);
  account.push(Cmd::GET_TODAY_BUY_NUM, Answers::now(Cmd::GET_TODAY_BUY_NUM, account, {}));  // asked for once a day
  return offerOf(card, account);
}

const NewDay morning{[](Account& account) {
  auto runs = [](const auto& card) { return card.second > epochNow(); };
  Bought& bought = account.get<Bought>();
  // The order matters: while a card runs, the flag must stay set, so it is cleared just when none
  // does. If it wasn't set, the level was not raised and must not be lowered.
  if (std::ranges::any_of(bought.vipCards, runs) || !std::exchange(bought.isRaised, false)) return;
  account.set("vipLevel", account.role->vipLevel - 1);
}};

const Answers answers{{Cmd::GET_WARE_SHOP_LIST, wareList},       {Cmd::SHOP_BUY_WARE, buyWare},
                      {Cmd::GET_GIFTBAG_SHOP_LIST, giftBagList}, {Cmd::SHOP_BUY_GIFTBAG, buyGiftBag},
                      {Cmd::GET_VIP_SHOP_LIST, vipCardList},     {Cmd::SHOP_BUY_VIPCARD, buyVipCard}};
}  // namespace answers::shop
