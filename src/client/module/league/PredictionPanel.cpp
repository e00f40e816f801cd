/*
 * Lists the fixtures and keeps the betting bar in step with the stake. Stake and picks live in the
 * proxy, not here: taps change the stake there, and showBar draws the bar anew from it. A bet goes
 * through a confirmation, and placeBet is called from there.
 */
#include "module/league/PredictionPanel.h"

#include "layout/nodes.h"
#include "module/league/LeagueRender.h"
#include "module/league/parts.h"
#include "quick/icons.h"
#include "quick/prompts.h"
#include "utils/texts.h"

namespace {
std::string priceText(const LeagueProxy& proxy) {
  // Two dashes stand for a number of picks that has no price.
  auto price = proxy.stake.price(static_cast<int>(proxy.picks().size()));
  return price ? std::to_string(*price) : "--";
}
}  // namespace

PredictionPanel::PredictionPanel(Ref<LayoutPack> pack, LeagueProxy& proxy)
    : LeaguePanel(std::move(pack), "spr_guessListPane", proxy),
      bar_(ui_->child<Container>("sprBet")),
      list_(WidgetList::inPlaceOf(*ui_->child<Container>("fixtures"))) {
  list_->setItemRendererFactory([this] { return make<LeagueRender>(*pack_, proxy_); });
  on(Event::triggered, scope(), [this](Event& tap) { onTap(tap.target->name); });
  bar_->visible = ui_->child<Node>("tfNoBet")->visible = false;
}

void PredictionPanel::fill() {
  list_->setDataProvider(collect(proxy_.leagueRenderVos));
  showBar();
}

void PredictionPanel::updateOne(int index) {
  // Before the first fill the list has no data to redraw.
  if (!list_->dataProvider()) return;
  list_->dataProvider()->updateItemAt(index);
  showBar();
}

Ref<Node> PredictionPanel::firstLookButton() const {
  auto shown = list_->itemRenders();
  return shown.empty() ? nullptr : search(shown.front(), "btnLook");
}

void PredictionPanel::onTap(const std::string& button) {
  constexpr int noLargerMultiple = 21106;
  league::Stake& stake = proxy_.stake;
  if (button == "btnBet") return offerBet();
  if (button == "sprGold") stake.currency = ItemVO::GOLD;
  if (button == "sprDiamond") stake.currency = ItemVO::DIAMOND;
  if (button == "btnReduce") stake.multiple--;
  // The prompt looks at the value before the clamp: one step above largestMultiple it opens, then
  // the clamp brings the stake back. Likewise btnReduce at 1 gives 0 and ends at 1 again.
  if (button == "btnPlus" && ++stake.multiple > league::largestMultiple)
    Quick::openPrompt(Quick::getLanguage(noLargerMultiple));
  stake.multiple = std::clamp(stake.multiple, 1, league::largestMultiple);
  showBar();
}

void PredictionPanel::showBar() {
  const league::Stake& stake = proxy_.stake;
  bar_->visible = !proxy_.betType;
  ui_->child<Node>("tfNoBet")->visible = !bar_->visible;
  league::markButton(*bar_, "sprGold", stake.currency == ItemVO::GOLD);
  league::markButton(*bar_, "sprDiamond", stake.currency == ItemVO::DIAMOND);
  Quick::replaceIcon(*bar_, stake.currency);
  bar_->child<TextField>("tfTimesNum")->text = std::to_string(stake.multiple);
  bar_->child<TextField>("tfCoin")->text = priceText(proxy_);
  // Grey is only a look; a tap still goes to offerBet, which asks him to pick a team first.
  bar_->child<Node>("btnBet")->filter = proxy_.picks().size() ? nullptr : Filter::gray();
}

void PredictionPanel::offerBet() {
  Value picks = proxy_.picks();
  if (!picks.size()) return Quick::openPrompt("您至少需要选择一个球队进行投注");
  // The bet confirmed later is of the picks read here; they are not read again then.
  auto popUp = confirm("spr_jingcai_xuanzhe", [this, picks] { proxy_.placeBet(picks); });
  popUp->child<TextField>("tfTimes")->text = std::to_string(proxy_.stake.multiple);
  popUp->child<TextField>("tfValues")->text = priceText(proxy_);
  Quick::replaceIcon(*popUp, proxy_.stake.currency);
}
