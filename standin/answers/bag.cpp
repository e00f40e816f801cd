/*
 * Lists what an account owns and lets it open, sell and combine items. The amounts live in the
 * account, and a stack is only a view made for the client. Each action checks the request, takes
 * the payment and only then gives something, so a payment that throws gives nothing away.
 */
#include "model/Cmd.h"
#include "model/ItemInfoCache.h"
#include "model/wire/MyBagDTO.h"
#include "standin/Answers.h"

namespace answers::bag {
Value stackOf(int item, Account& account) {
  auto stack = make<MyBagDTO>();
  // There is one stack for each item, and the item's number is also the stack's id. That is why
  // use can look up a stack id as an item.
  stack->id = stack->itemXmlId = item;
  stack->amount = static_cast<int>(account.count(item));
  return stack;
}

Value items(const Value&, Account& account) {
  auto stacks = make<List>();
  for (auto [item, amount] : account.items) stacks->push_back(stackOf(item, account));
  return stacks;
}

// Turns away zero and negative numbers, which would otherwise reverse the sign of what is paid and
// given.
int count(const Value& asked) { return asked.toInt() > 0 ? asked.toInt() : throw Refusal{"请选择数量"}; }

// [stack, count]: a gift bag is opened.
Value use(const Value& asked, Account& account) {
  auto item = ItemInfoCache::getItemVOById(asked[0].toInt());
  // An unknown item is looked up as library 0, which must be empty: past the next check, item is
  // used without a test for null.
  auto content = ItemInfoCache::getItemLibVoByLibId(item ? item->libs : 0);
  if (content.empty()) throw Refusal{"该道具暂时无法使用"};
  int times = count(asked[1]);
  account.pay(item->id, times);
  for (const auto& part : content) account.give(part->itemId, part->count * times);
  return stackOf(item->id, account);
}

// [item, count]
Value sell(const Value& asked, Account& account) {
  auto item = ItemInfoCache::getItemVOById(asked[0].toInt());
  if (!item || item->sellCoin <= 0) throw Refusal{"该道具无法出售"};
  account.pay(item->id, count(asked[1]));
  // The price of one piece is cut to a whole number before it is multiplied. The count was checked
  // by the payment above.
  account.give(ItemVO::GOLD, static_cast<int>(item->sellCoin) * asked[1].toInt());
  return true;
}

// [stack, rule, for diamonds, times]
Value compose(const Value& asked, Account& account) {
  // Diamonds buy certainty; without them the rule's probability decides.
  auto rule = ItemInfoCache::getCompositionInfoById(asked[1].toInt());
  int times = count(asked[3]);
  if (!rule || account.count(rule->itemId) < rule->number * times) throw Refusal{"材料不足"};
  bool certain = asked[2].toBool();
  // The price is for each piece made: at 5 diamonds, 2 pieces a time and 3 times, it is 30.
  if (certain) account.pay(ItemVO::DIAMOND, rule->diamondsNumber * rule->targetNumber * times);
  account.pay(rule->itemId, rule->number * times);
  // One draw decides the whole batch: with a probability of 30 and 4 times, all four succeed or
  // all four fail. The materials are gone either way.
  if (!certain && account.random() * 100 >= rule->probability) return 0;
  account.give(rule->targetItemID, rule->targetNumber * times);
  return 1;
}

const Answers answers{
    {Cmd::GET_MY_BAG_LIST, items}, {Cmd::USE_BAG_WARE, use}, {Cmd::SELL_WARE, sell}, {Cmd::COMPOSITION_WARE, compose}};
}  // namespace answers::bag
