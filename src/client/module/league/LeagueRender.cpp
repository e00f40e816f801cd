/*
 * Shows one fixture in the list and takes the manager's pick for it. setData() fills all three
 * parts, and the fixture's state decides which of them is visible: picks, match or result. A tap
 * reads the record again from the row's data, so it concerns the fixture shown at that moment.
 */
#include "module/league/LeagueRender.h"

#include "base/Clock.h"
#include "layout/nodes.h"
#include "model/Cmd.h"
#include "module/league/parts.h"
#include "utils/format.h"
#include "utils/texts.h"

LeagueRender::LeagueRender(const LayoutPack& pack, LeagueProxy& proxy)
    : proxy_(proxy), ui_(add(pack.createSprite("spr_duizhan_muban"))) {
  ui_->name = "render";
  // The first child gives the height of the row.
  setHeight(ui_->at(0)->height());  // without the shadows of its buttons
  on(Event::triggered, scope(), [this](Event& tap) { onTap(tap.target->name); });
}

void LeagueRender::setData(const Value& item) {
  ListRow::setData(item);
  auto fixture = item.record<LeagueRenderVO>();
  if (!fixture) return;
  league::showSides(*ui_, *fixture);
  LocalDate kickOff = Clock::toLocal(fixture->startTime);
  ui_->child<TextField>("tfTime")->text =
      Quick::ConvertToLen2(kickOff.hour) + ":" + Quick::ConvertToLen2(kickOff.minute);
  showPicks(*fixture);
  showPlay(*fixture);
  showResult(*fixture);
}

void LeagueRender::showPicks(const LeagueRenderVO& fixture) {
  auto picks = ui_->child<Container>("sprNoGuess");
  picks->visible = fixture.state == league::open;
  // Once a bet is placed the picks are locked, and fixtures that were left out of it turn grey.
  picks->touchable = !proxy_.betType;
  picks->filter = proxy_.betType && fixture.bet == league::noPick ? Filter::gray() : nullptr;
  league::markPick(*picks, fixture.bet);
}

void LeagueRender::showPlay(const LeagueRenderVO& fixture) {
  enum Text { youPicked = 21103, youDidNotPick = 21104, drawPicked = 51035 };  // the wins are the draw's neighbours
  auto play = ui_->child<Container>("sprGaming");
  bool picked = fixture.bet != league::noPick;
  play->visible = fixture.state == league::inPlay;
  play->child<TextField>("tfYou")->text = Quick::getLanguage(picked ? youPicked : youDidNotPick);
  // A home win gives 51034, a draw 51035 and an away win 51036. noPick is -2 and would be clamped
  // to an away win, so it is sorted out beforehand.
  play->child<TextField>("tfResult")->text =
      picked ? Quick::getLanguage(drawPicked - std::clamp(fixture.bet, -1, 1)) : "";
}

// By the clock it has ended a moment before its score comes.
void LeagueRender::showResult(const LeagueRenderVO& fixture) {
  auto result = ui_->child<Container>("sprResult");
  // Negative goals mean that no score has come. Win and loss wait for it as well, or the pick
  // would be judged by a score that isn't there.
  bool known = fixture.homeGoals >= 0 && fixture.awayGoals >= 0;
  result->visible = fixture.state == league::finished;
  result->child<TextField>("tfResult")->text =
      known ? std::to_string(fixture.homeGoals) + ":" + std::to_string(fixture.awayGoals) : "-:-";
  result->child<Node>("sprWin")->visible = known && fixture.isGuessResult() > 0;
  result->child<Node>("sprLose")->visible = known && fixture.isGuessResult() < 0;
  result->child<Node>("sprNo")->visible = fixture.bet == league::noPick;
}

void LeagueRender::onTap(const std::string& button) {
  auto fixture = data.record<LeagueRenderVO>();
  if (!fixture) return;
  if (button == "btnLook") proxy_.request(Cmd::GET_FORMATION, fixture->guessId);
  if (button == "btnEnter") proxy_.sendDataWithSequence(Cmd::PLAY_MATCH, fixture->guessId);
  // The pick is written into the record itself, the field that LeagueProxy::picks() gathers.
  // Nothing is sent yet, and another tap simply replaces it.
  for (auto [pickButton, pick] : league::pickButtons)
    if (button == pickButton) fixture->bet = pick;
  // Marks the new pick at once, without waiting for the list to set the row's data again.
  showPicks(*fixture);
}
