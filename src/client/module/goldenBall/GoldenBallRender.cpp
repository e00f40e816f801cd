/*
 * Fills one row with an offer: its name, price, time left and either an item's box or a player's
 * photo. The buttons carry the offer as their data, which is how the view learns what was tapped.
 */
#include "module/goldenBall/GoldenBallRender.h"

#include "base/Text.h"
#include "model/PlayerStatic.h"
#include "module/goldenBall/GoldenBallProxy.h"
#include "quick/PhotoUtil.h"
#include "quick/icons.h"
#include "utils/Defined.h"
#include "utils/texts.h"

namespace {
std::string filledIn(const std::string& form, int number) {
  return text::replaceFirst(form, "|p1|", std::to_string(number));
}

// Counts whole days and drops the rest: 36 hours give 1, and less than a day or a time already
// past gives 0. From 365 days on, a fixed text replaces the number.
std::string timeLeftText(const std::string& form, double endTime) {
  constexpr double day = 24 * 3600 * 1000, year = 365;
  constexpr int forEver = 21102;
  double days = std::max(0.0, (endTime - the<Defined>().serverTime) / day);
  return days < year ? filledIn(form, static_cast<int>(days)) : Quick::getLanguage(forEver);
}
}  // namespace

// The templates are read here because setData overwrites both fields; a second call would find no
// |p1| left to fill in.
GoldenBallRender::GoldenBallRender(const LayoutPack& pack)
    : ui_(add(pack.createSprite("spr_exchangeRender"))),
      box_(ui_->child<Button>("sprBox")),
      head_(ui_->child<Button>("btnHead")),
      priceTemplate_(ui_->child<TextField>("tfGoldenBall")->text),
      timeTemplate_(ui_->child<TextField>("tfTime")->text) {}

void GoldenBallRender::setData(const Value& item) {
  ListRow::setData(item);
  auto offer = item.record<GoldBallExchangeVO>();
  if (!offer) return;
  auto exchange = ui_->child<Button>("btnExchange");
  exchange->data = box_->data = head_->data = item;
  // Depends on the bag as well as on the offer, so the row must be set again when the number of
  // balls changes.
  exchange->setEnabled(goldenBalls() >= offer->goldBallCount);
  ui_->child<TextField>("tfName")->text = offerName(*offer);
  ui_->child<TextField>("tfGoldenBall")->text = filledIn(priceTemplate_, offer->goldBallCount);
  ui_->child<TextField>("tfTime")->text = timeLeftText(timeTemplate_, offer->exchangeEndTime);

  box_->visible = offersItem(*offer);
  box_->skinSprite()->child<TextField>("tfCount")->text = "x" + std::to_string(offer->itemCount);
  if (box_->visible) Quick::replaceIcon(*box_->skinSprite(), offer->itemId);
  // Null for an item and for a player without a photo; the head is hidden in both cases.
  auto photo = box_->visible ? nullptr : PhotoUtil::GetPlayerSmallPhoto(PlayerStatic::getPlayerById(offer->itemId));
  head_->visible = photo != nullptr;
  if (photo) head_->setSkin(photo);
}
