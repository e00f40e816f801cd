/*
 * Lists the offers for golden balls and carries out an exchange. Both commands work from one fixed
 * table, where the place of an offer, counted from 1, is its id. An exchange checks first, then
 * takes the price, then hands over the item or the player.
 */
#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/wire/GoldBallExchangeVO.h"
#include "model/wire/RecruitPlayerDTO.h"
#include "standin/Answers.h"
#include "standin/Players.h"

namespace answers::goldenballs {
constexpr int goldenBall = 100000;
constexpr double day = 24 * 3600 * 1000;
enum Type { item = 1, player = 2 };

struct Offer {
  Type type;
  int id, count, price;
  double days;
  bool isHot = false;
};
// Add new rows at the end: one put in between shifts the ids of those after it.
constexpr Offer offers[] = {
    {player, 10223, 1, 60, 6.5, true},  {player, 10401, 1, 20, 6.5, true}, {player, 10323, 1, 60, 13.5, true},
    {player, 10605, 1, 25, 13.5, true}, {player, 10216, 1, 15, 29.5},      {player, 10314, 1, 12, 29.5},
    {player, 10504, 1, 12, 999},        {item, 50100, 2, 5, 999},          {item, 60100, 3, 8, 999},
    {item, 75008, 5, 3, 2.5},           {item, 80005, 1, 40, 9.5},         {item, 55000, 10, 2, 999}};

Ref<GoldBallExchangeVO> recordOf(const Offer& offer) {
  auto record = make<GoldBallExchangeVO>();
  // The distance from the start of the table, so the third row gives 3. The offer must be the
  // element itself, not a copy, which is why the callers hold references.
  record->id = &offer - offers + 1;
  record->goldBallCount = offer.price;
  record->itemType = offer.type;
  record->itemId = offer.id;
  record->itemCount = offer.count;
  // Counted from the moment of the call, so 6.5 days stay 6.5 days at each look.
  record->exchangeEndTime = epochNow() + offer.days * day;
  record->buffOrNot = offer.isHot;
  return record;
}

Value list(const Value&, Account&) {
  std::vector<Ref<GoldBallExchangeVO>> all;
  for (const Offer& offer : offers) all.push_back(recordOf(offer));
  return listOf(all);
}

Value exchange(const Value& id, Account& account) {
  if (id.toInt() < 1 || id.toInt() > std::ssize(offers)) throw Refusal{"该兑换已经结束"};
  const Offer& offer = offers[id.toInt() - 1];
  Players& squad = account.get<Players>();
  // Comes before pay, so that he isn't charged for a player he already has.
  if (offer.type == player && squad.find(offer.id)) throw Refusal{"已经拥有这名球员"};
  account.pay(goldenBall, offer.price);
  if (offer.type == item) {
    account.give(offer.id, offer.count);
    return Value::list({recordOf(offer)});
  }
  auto joined = squad.add(offer.id, 1);
  auto recruit = make<RecruitPlayerDTO>();
  recruit->xmlPlayerId = offer.id;
  // Old and new values are equal because he has just joined.
  recruit->playerLevel = recruit->oldPlayerLevel = joined->playerLevel;
  recruit->maxLevel = recruit->oldMaxLevel = joined->maxLevel;
  return Value::list({recordOf(offer), recruit});
}

const Answers answers{{Cmd::GET_GOLD_BALL_EXCHANGE_LIST, list}, {Cmd::GOLD_BALL_EXCHANGE, exchange}};
}  // namespace answers::goldenballs
