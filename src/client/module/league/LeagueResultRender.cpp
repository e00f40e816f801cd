/*
 * Shows one bet with its date, stake, status and prize, and below it the picks while the entry is
 * unfolded. setData() rebuilds the row from its BetEntry each time, so folding is a matter of
 * setting or clearing the entry's picks and updating the row. The height follows from the number
 * of picks.
 */
#include "module/league/LeagueResultRender.h"

#include "base/Clock.h"
#include "layout/Button.h"
#include "layout/nodes.h"
#include "model/table/TitleVO.h"
#include "module/league/parts.h"
#include "quick/PhotoUtil.h"
#include "quick/icons.h"
#include "utils/format.h"
#include "utils/texts.h"

namespace {
constexpr double betRowHeight = 70;
constexpr Point pickStep{480, 90};
}  // namespace

LeagueResultRender::LeagueResultRender(const LayoutPack& pack)
    : pack_(pack), ui_(add(pack.createSprite("spr_resultRender"))), detail_(add(make<Container>())) {
  name = "LeagueResultRender";
  ui_->name = "render";
  detail_->name = "detail";
  detail_->place(20, betRowHeight);
  detail_->touchable = false;
}

void LeagueResultRender::setData(const Value& item) {
  constexpr int multipleOfCurrency = 21117;
  ListRow::setData(item);
  auto entry = item.record<BetEntry>();
  if (!entry) return;
  const GuessBetVO& bet = *entry->bet;
  LocalDate day = Clock::toLocal(bet.date.epochMs);
  ui_->child<TextField>("tfDate")->text =
      std::to_string(day.year) + "-" + Quick::ConvertToLen2(day.month) + "-" + Quick::ConvertToLen2(day.day);
  // The currency's number serves as the id of its name in the language table.
  ui_->child<TextField>("tfNation")->text =
      Quick::getLanguage(multipleOfCurrency, bet.betTimes, Quick::getLanguage(bet.betType));
  ui_->child<Node>("imgUp")->scaleY = entry->picks ? 1 : -1;
  showStatus(bet);
  showPrize(bet);
  // addPick() places by the number of children, so the old ones must be gone first.
  detail_->removeAll(true);
  for (const auto& fixture : entry->picks.value_or(league::Fixtures())) addPick(*fixture);
  // Two picks share a line, and an odd one takes a line alone: three picks give 70 + 90 * 2 = 250,
  // none gives 70.
  setHeight(betRowHeight + pickStep.y * ((detail_->count() + 1) / 2));
}

void LeagueResultRender::showStatus(const GuessBetVO& bet) {
  enum Text { settledAtTwo = 21118, noPrize = 21119, claimed = 21120, unsettled = 21137, claim = 21138 };
  // In the order of league::Status, which begins at 1, hence the subtraction below: prizeToClaim
  // is 3 and finds the third label.
  constexpr Text labels[] = {unsettled, noPrize, claim, claimed};
  // An unknown status counts as unsettled, which also keeps the index within the labels.
  int status = bet.status < league::unsettled || bet.status > league::claimed ? league::unsettled : bet.status;
  auto button = ui_->child<Button>("btnResultRecive");
  button->setText(Quick::getLanguage(labels[status - league::unsettled]));
  button->setEnabled(status == league::prizeToClaim);
  auto message = ui_->child<TextField>("tfMsg");
  message->text = Quick::getLanguage(status == league::noPrize ? noPrize : settledAtTwo);
  // Message and reward exclude each other: unsettled bets and those without a prize have the
  // message, the other two the reward.
  message->visible = status < league::prizeToClaim;
  ui_->child<Node>("sprReward")->visible = !message->visible;
}

void LeagueResultRender::showPrize(const GuessBetVO& bet) {
  enum Text { rewardIs = 21121, noTitle = 51043 };
  // With no right picks counted, the prize for all eight is shown.
  int right = bet.rightCount ? bet.rightCount : league::allRight;
  auto reward = ui_->child<Container>("sprReward");
  reward->child<TextField>("tfValue")->text =
      Quick::getLanguage(rewardIs, league::Stake{bet.betType, bet.betTimes}.prize(right));
  Quick::replaceIcon(*reward, bet.betType);

  auto best = GuessBetStatic::getComboVOByRound(league::allRight);
  auto title =
      best ? TitleInfoCache::getById(bet.betType == ItemVO::GOLD ? best->coinTitle : best->diamondTitle) : nullptr;
  auto bar = PhotoUtil::getRoleTitleSpr(title ? title->name : Quick::getLanguage(noTitle), 1, {}, *reward);
  // The title belongs to eight right picks alone. If the table has no row for them, the bar shows
  // the substitute text; if it has one whose title can't be found, the bar is hidden.
  bar->visible = right == league::allRight && (title || !best);
  bar->touchable = false;
}

void LeagueResultRender::addPick(const LeagueRenderVO& fixture) {
  size_t place = detail_->count();
  auto item = detail_->add(pack_.createSprite("spr_bisai_jilu"));
  // Fills from left to right, then down: the third pick has place 2 and stands at 0, 90, the
  // fourth at 480, 90.
  item->place(pickStep.x * (place % 2), pickStep.y * (place / 2));
  league::showSides(*item, fixture);
  // A fixture without a pick is marked as a draw here.
  league::markPick(*item, fixture.bet == league::noPick ? league::draw : fixture.bet);
  auto score = item->child<TextField>("tfScore");
  score->text = std::to_string(fixture.homeGoals) + " : " + std::to_string(fixture.awayGoals);
  score->visible = fixture.state == league::finished;
  item->child<Node>("imgVS")->visible = !score->visible;
  item->child<Node>("img_gougou")->visible = fixture.isGuessResult() > 0;
}
