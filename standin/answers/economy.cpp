#include "model/Cmd.h"
#include "model/table/DiamondBuyingInfo.h"
#include "model/table/ItemVO.h"
#include "standin/Answers.h"

namespace answers::economy {
struct Currency {
  int item, priceType, amount, most;  // the third is what one purchase brings, the last how many everybody has in a day
};
constexpr Currency gold{ItemVO::GOLD, 1, 10'000, 10}, stamina{ItemVO::STAMINA, 2, 60, 5},
    points{ItemVO::POINTS, 4, 100, 10};

struct Bought {
  std::map<int, int> today;  // by the item
};

// VIP2 and above may buy stamina more often.
int mostADay(const Currency& currency, Account& account) {
  int vip = account.role->vipLevel;
  return currency.most + (currency.item == ItemVO::STAMINA && vip > 1 ? vip : 0);
}

int price(const Currency& currency, Account& account) {
  // No answer tells the client a new price of points, so they don't get dearer.
  int next = currency.item == ItemVO::POINTS ? 1 : account.get<Bought>().today[currency.item] + 1;
  auto row = DiamondBuyingInfoXml::getInfoByTypeAndTimes(currency.priceType, next);
  return row ? row->costDimond : 0;
}

// [item, bought today, price, amount, purchases a day]
Value offers(const Value&, Account& account) {
  auto list = make<List>();
  for (const Currency& one : {gold, stamina, points})
    list->push_back(Value::list(
        {one.item, account.get<Bought>().today[one.item], price(one, account), one.amount, mostADay(one, account)}));
  return list;
}

Answer buys(const Currency& currency) {
  return [currency](const Value&, Account& account) {
    int& bought = account.get<Bought>().today[currency.item];
    if (bought >= mostADay(currency, account)) throw Refusal{"今天的购买次数已经用完"};
    account.pay(ItemVO::DIAMOND, price(currency, account));
    account.give(currency.item, currency.amount);
    bought++;
    return price(currency, account);
  };
}

const NewDay morning{[](Account& account) { account.get<Bought>() = {}; }};
const Answers answers{{Cmd::GET_TODAY_BUY_NUM, offers},
                      {Cmd::DIAMOND_BUY_GOLD, buys(gold)},
                      {Cmd::DIAMOND_BUY_BLOOD, buys(stamina)},
                      {Cmd::DIAMOND_BUY_POINT, buys(points)}};
}  // namespace answers::economy
