/*
 * Fetches the offers for golden balls, divides them among three tabs and handles the result of an
 * exchange. Offers live from the server's answer until the mediator closes, and the view reads
 * them through offersOf after UPDATE. An exchange renews the held offer, adds a player to the
 * squad if one has come, and then sends UPDATE_ONE.
 */
#include "module/goldenBall/GoldenBallProxy.h"

#include "model/Bag.h"
#include "model/Cmd.h"
#include "model/ItemInfoCache.h"
#include "model/PlayerStatic.h"
#include "model/Squad.h"
#include "quick/arrivals.h"
#include "runtime/Module.h"

namespace {
constexpr int goldenBallItem = 100000;
enum OfferType { itemOffer = 1, playerOffer = 2 };

int tabOf(const GoldBallExchangeVO& offer) {
  // Every type other than a player falls under items; only players are divided further by
  // `buffOrNot`.
  if (offer.itemType != playerOffer) return GoldenBallProxy::items;
  return offer.buffOrNot ? GoldenBallProxy::hotPlayers : GoldenBallProxy::players;
}
}  // namespace

int goldenBalls() { return the<Bag>().count(goldenBallItem); }

bool offersItem(const GoldBallExchangeVO& offer) { return offer.itemType == itemOffer; }

std::string offerName(const GoldBallExchangeVO& offer) {
  auto nameOf = [](const auto& row) { return row ? row->name : std::string(); };
  return offersItem(offer) ? nameOf(ItemInfoCache::getItemVOById(offer.itemId))
                           : nameOf(PlayerStatic::getPlayerById(offer.itemId));
}

std::vector<SocketInterest> GoldenBallProxy::listSocketInterests() {
  return {{Cmd::GET_GOLD_BALL_EXCHANGE_LIST, handler<&GoldenBallProxy::onOffers>(this)},
          {Cmd::GOLD_BALL_EXCHANGE, handler<&GoldenBallProxy::onExchanged>(this)}};
}

void GoldenBallProxy::connection(const OpenBody&) {
  // Nothing is sent while the offers are still held; mediatorClose resets the flag, so the next
  // opening fetches them anew.
  if (!isReady) request(Cmd::GET_GOLD_BALL_EXCHANGE_LIST);
}

void GoldenBallProxy::mediatorClose() {
  offers_.clear();
  isReady = false;
}

void GoldenBallProxy::onOffers(std::vector<Ref<GoldBallExchangeVO>> offers) {
  offers_ = std::move(offers);
  std::erase(offers_, nullptr);
  isReady = true;
  Module::SendNotification(UPDATE);
}

std::vector<Ref<GoldBallExchangeVO>> GoldenBallProxy::offersOf(int tab) const {
  // A copy is filtered, so the other tabs' offers stay in the member.
  auto offers = offers_;
  std::erase_if(offers, [tab](const auto& offer) { return tabOf(*offer) != tab; });
  return offers;
}

void GoldenBallProxy::exchange(int64_t offerId) { request(Cmd::GOLD_BALL_EXCHANGE, offerId); }

// [the offer as it stands now, the player who has come]; he joins the squad even when the screen has closed.
void GoldenBallProxy::onExchanged(const Value& answer) {
  auto offer = answer[0].record<GoldBallExchangeVO>();
  if (!offer) return;
  for (const auto& held : offers_)
    if (held->id == offer->id) {
      // Written into the held object, so that rows sharing it see the new values. If the offers
      // were cleared meanwhile, the loop finds nothing and the answer's own record is used below.
      held->itemCount = offer->itemCount;
      held->exchangeEndTime = offer->exchangeEndTime;
      offer = held;
    }
  auto record = offersItem(*offer) ? nullptr : answer[1].record<RecruitPlayerDTO>();
  auto player = record ? the<Squad>().obtain(*record) : nullptr;
  // The view confirms the exchange before the player's arrival is shown.
  Module::SendNotification(UPDATE_ONE, *offer);
  if (!player) return;
  the<News>().cocahUnlockPlayerData.push_back(player);
  Quick::showNextArrival();
}
