/*
 * Answers the requests for the monthly sign-in calendar and for the gifts that depend on the
 * number of login days. Both work on one SignIn per account, which the requests read and change
 * and the NewDay handler carries into the next day. Signing goes strictly in order: a request has
 * to name the day after signedDays, first the free one of today, then further ones for diamonds.
 * Either way ends in signNext, which counts the day and hands out its reward.
 */
#include <set>

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/commands/ActivityCmd.h"
#include "model/table/DiamondBuyingInfo.h"
#include "model/table/ItemVO.h"
#include "model/table/PriviewGiftInfo.h"
#include "model/wire/MonthlyLoginRewardVO.h"
#include "standin/Answers.h"
#include "standin/Tasks.h"

namespace answers::signin {
// What the days of a week bring.
const std::vector<std::pair<int, int>> rewards[] = {{{1000, 2000}, {1005, 10}},
                                                    {{75001, 5}},
                                                    {{1000, 5000}, {50031, 1}},
                                                    {{1005, 30}, {75003, 3}},
                                                    {{1001, 20}},
                                                    {{1000, 8000}, {60032, 2}},
                                                    {{1001, 50}, {80001, 1}, {1000, 10000}, {75005, 2}, {100000, 1}}};

// signedDays is a count within the month, so signed days have no gaps. early counts the days
// bought today and sets the price of the next one. gifts holds row ids, not login days.
struct SignIn {
  int signedDays = 0, early = 0;
  bool free = true;
  std::set<int> gifts;
  int loginDays = 1, month = EventLoop::current().clock.local().month;

  explicit SignIn(Account& account) {
    if (!account.isVeteran) return;
    signedDays = 4;
    gifts = {1, 2};
    loginDays = 3;
  }
};

int daysOfMonth() {
  LocalDate today = EventLoop::current().clock.local();
  double first = Clock::toEpoch({today.year, today.month, 1}), next = Clock::toEpoch({today.year, today.month + 1, 1});
  // Milliseconds, like the epoch values that are divided by it. The 0.5 rounds to whole days, so a
  // month that is an hour short, 30.96 days, still gives 31.
  constexpr double day = 24 * 3600 * 1000;
  return static_cast<int>((next - first) / day + 0.5);
}

Ref<MonthlyLoginRewardVO> dayOf(int day, Account& account) {
  auto row = make<MonthlyLoginRewardVO>();
  row->month = EventLoop::current().clock.local().month;
  row->dayOfMonth = day;
  // The rewards repeat weekly: day 7 takes index 6, day 8 index 0 again.
  for (auto [item, number] : rewards[(day - 1) % std::size(rewards)]) {
    row->itemIds.push_back(item);
    row->nums.push_back(number);
  }
  row->isSignUp = day <= account.get<SignIn>().signedDays;
  return row;
}

Value days(const Value&, Account& account) {
  auto list = make<List>();
  for (int day = 1; day <= daysOfMonth(); day++) list->push_back(dayOf(day, account));
  const auto& state = account.get<SignIn>();
  return Value::list({list, state.free, state.early});
}

Value signNext(Account& account) {
  // The count goes up before the row is built, so that the row already shows the day as signed.
  auto day = dayOf(++account.get<SignIn>().signedDays, account);
  for (size_t i = 0; i < day->itemIds.size(); i++) account.give(day->itemIds[i], day->nums[i]);
  return day;
}

// Whoever has signed today may go on for diamonds.
Value sign(const Value& place, Account& account) {
  auto& state = account.get<SignIn>();
  if (!state.free || place.toInt() != state.signedDays + 1) throw Refusal{"今天已经签到过了"};
  state.free = false;
  account.get<Tasks>().advance(Tasks::goals, Tasks::signIn);
  // signNext has not counted today yet, hence the 2: with 4 days signed, this request signs day 5
  // and the push offers day 6.
  int next = state.signedDays + 2;
  if (next <= daysOfMonth())
    account.later(2000, [&account, next] { account.push(ActivityCmd::ROLE_ADD_SIGN_IN, next); });
  return signNext(account);
}

Value signEarly(const Value& day, Account& account) {
  auto& state = account.get<SignIn>();
  // Priced by how many were bought today; without a row for that number the request is refused.
  auto price = DiamondBuyingInfoXml::getInfoByTypeAndTimes(DiamondBuyingInfo::SIGN_IN, state.early + 1);
  if (!price || day.toInt() != state.signedDays + 1 || day.toInt() > daysOfMonth()) throw Refusal{"现在不能预签"};
  account.pay(ItemVO::DIAMOND, price->costDimond);
  state.early++;
  return as(ActivityCmd::ROLE_SIGN_IN, signNext(account));
}

Value gifts(const Value&, Account& account) {
  const auto& state = account.get<SignIn>();
  return Value::list({listOf(std::vector<int>(state.gifts.begin(), state.gifts.end())), state.loginDays});
}

Value gift(const Value& day, Account& account) {
  auto& state = account.get<SignIn>();
  auto row = rowBy<&PriviewGiftInfo::logicDate>(day.toInt());
  if (!row || row->logicDate > state.loginDays) throw Refusal{"登录天数不足"};
  // insert both records the claim and tells whether it was there before, so a second claim gives
  // nothing.
  if (!state.gifts.insert(row->id).second) throw Refusal{"这份礼物已经领取过了"};
  account.give(row->itemID, row->count);
  return row->id;
}

const NewDay morning{[](Account& account) {
  SignIn& state = account.get<SignIn>();
  state.free = true;
  state.early = 0;
  state.loginDays++;
  int month = EventLoop::current().clock.local().month;
  // exchange stores the new month and yields the old one. Only signedDays starts again with a
  // month; loginDays and the claimed gifts carry on.
  if (std::exchange(state.month, month) != month) state.signedDays = 0;
}};

const Answers answers{{ActivityCmd::GET_MONTH_LOGIN_REWARD_LIST, days},
                      {ActivityCmd::ROLE_SIGN_IN, sign},
                      {ActivityCmd::ROLE_ADD_SIGN_IN, signEarly},
                      {Cmd::GET_MY_LOGIN_GIFT_LIST, gifts},
                      {Cmd::GET_LOGIN_GIFT, gift}};
}  // namespace answers::signin
