/*
 * Keeps the day's offers of currency for diamonds and sends the purchases. The offers are asked
 * for once a server day; between answers the proxy counts purchases itself, so the numbers stay
 * current without asking again. OFFERS and BOUGHT tell the dialog.
 */
#include "module/buyEconomy/BuyEconomyProxy.h"

#include "base/Clock.h"
#include "model/Cmd.h"
#include "model/table/ItemVO.h"
#include "runtime/Module.h"
#include "utils/Defined.h"

namespace {
int serverDay() {
  LocalDate date = Clock::toLocal(the<Defined>().serverTime);
  // Year, month and day become one number, so days compare as ints: 7 March 2024 gives 20240307.
  return (date.year * 100 + date.month) * 100 + date.day;
}
}  // namespace

std::vector<SocketInterest> BuyEconomyProxy::listSocketInterests() {
  return {{Cmd::DIAMOND_BUY_GOLD, handler<&BuyEconomyProxy::onGold>(this)},
          {Cmd::DIAMOND_BUY_POINT, handler<&BuyEconomyProxy::onPoints>(this)},
          {Cmd::DIAMOND_BUY_BLOOD, handler<&BuyEconomyProxy::onStamina>(this)},
          {Cmd::GET_TODAY_BUY_NUM, handler<&BuyEconomyProxy::onOffers>(this)}};
}

void BuyEconomyProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  // The day is stored when the offers arrive, not here, so a request without an answer is repeated
  // on the next connection.
  if (offersOf_ != serverDay()) request(Cmd::GET_TODAY_BUY_NUM);
}

void BuyEconomyProxy::buy(int currency) {
  // Whatever is neither gold nor points buys stamina.
  int command = currency == ItemVO::GOLD     ? Cmd::DIAMOND_BUY_GOLD
                : currency == ItemVO::POINTS ? Cmd::DIAMOND_BUY_POINT
                                             : Cmd::DIAMOND_BUY_BLOOD;
  request(command);
}

// Each row: currency, bought today, price, amount, purchases a day.
void BuyEconomyProxy::onOffers(const std::vector<std::vector<int>>& rows) {
  offersOf_ = serverDay();
  // A currency that the answer leaves out keeps its price but starts the day with none bought.
  for (auto& [currency, offer] : offers_) offer.bought = 0;
  for (const auto& row : rows)
    if (row.size() >= 5) offers_[row[0]] = {row[1], row[2], row[3], row[4]};
  Module::SendNotification(OFFERS);
}

void BuyEconomyProxy::onGold(int nextPrice) {
  offers_[ItemVO::GOLD].price = nextPrice;
  onBought(offers_[ItemVO::GOLD]);
}

// This answer brings no new price, so the old one stays.
void BuyEconomyProxy::onPoints() { onBought(offers_[ItemVO::POINTS]); }

void BuyEconomyProxy::onStamina(int nextPrice) {
  offers_[ItemVO::STAMINA].price = nextPrice;
  onBought(offers_[ItemVO::STAMINA]);
}

void BuyEconomyProxy::onBought(Offer& offer) {
  offer.bought++;
  Module::SendNotification(BOUGHT);
}
