/*
 * Answers the bag list with one stack per entry in the account's items, the item's number serving
 * as both ids.
 */
#include "model/Cmd.h"
#include "model/wire/MyBagDTO.h"
#include "standin/Answers.h"

namespace {
Value items(const Value&, Account& account) {
  auto stacks = make<List>();
  for (auto [item, amount] : account.items) {
    auto stack = make<MyBagDTO>();
    stack->id = stack->itemXmlId = item;
    stack->amount = amount;
    stacks->push_back(stack);
  }
  return stacks;
}

const Answers answers{{Cmd::GET_MY_BAG_LIST, items}};
}  // namespace
