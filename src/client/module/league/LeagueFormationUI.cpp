/*
 * Shows a fixture's line-ups and recent results on two pages that lie side by side in one strip.
 * Buttons and swipes both end in toListIndex(), which slides the strip and keeps page_, the title
 * and the buttons in step. During a drag onTouch() moves the strip directly, and prepare() hides
 * whichever page is out of view.
 */
#include "module/league/LeagueFormationUI.h"

#include "display/Engine.h"
#include "display/Tweens.h"
#include "layout/nodes.h"
#include "lineup/fixtureBoards.h"
#include "model/TeamStatic.h"
#include "module/league/parts.h"
#include "utils/texts.h"

namespace {
constexpr double pageStep = 1136;

void showPlate(const Container& plate, int teamId, int formationId) {
  league::showTeam(plate, "tfName", "imgFlag", teamId);
  plate.child<TextField>("valueTf")->text = formationName(teamId, formationId);
}

void showResults(const Container& page, const std::string& rowStem, const Value& results) {
  // The layout sets the number of rows: the loop ends at the first number that has no child. A row
  // whose result is null is hidden, so old or sample texts don't show.
  for (size_t i = 0; auto row = page.findChild<Container>(rowStem + std::to_string(i + 1)); i++) {
    const Value& result = results[i];
    row->visible = !result.isNull();
    if (!row->visible) continue;
    league::showTeam(*row, "tfHome", "imgHome", result["hostTeamId"].toInt());
    league::showTeam(*row, "tfAway", "imgAway", result["guestTeamId"].toInt());
    row->child<TextField>("tfHomeGoals")->text = std::to_string(result["hostGoals"].toInt());
    row->child<TextField>("tfAwayGoals")->text = std::to_string(result["guestGoal"].toInt());
  }
}
}  // namespace

LeagueFormationUI::LeagueFormationUI(const LayoutPack& pack, const GuessFormationVO& fixture, const Value& homeResults,
                                     const Value& awayResults)
    : frame_(add(pack.createSprite("spr_formation_ui"))),
      window_(frame_->child<Container>("pages")),
      pages_(window_->add(make<Container>())) {
  name = "LeagueFormationUI";
  // The order of these two pages must match the enum Page, because addPage() places each one by
  // the number already there: 0, then 1136.
  showFixtureBoards(fixture, *addPage(pack, "spr_match_formation_content", fixture));
  auto results = addPage(pack, "spr_history_ui", fixture);
  showResults(*results, "spHomeRender", homeResults);
  showResults(*results, "spAwayRender", awayResults);
  toListIndex(lineups, 0);

  window_->touchGroup = true;
  window_->on(Event::touch, scope(), [this](Event& event) {
    if (const Touch* touch = event.touchOn(*window_)) onTouch(*touch);
  });
  on(Event::triggered, scope(), [this](Event& tap) {
    if (tap.target->name == "btnRadio") toListIndex(lineups);
    if (tap.target->name == "btnUnRadio") toListIndex(history);
  });
}

Ref<Container> LeagueFormationUI::addPage(const LayoutPack& pack, const std::string& sprite,
                                          const GuessFormationVO& fixture) {
  auto page = pack.createSprite(sprite);
  page->name = sprite;
  page->x = pageStep * pages_->count();
  showPlate(*page->child<Container>("sprHome"), fixture.homeTeamId, fixture.homeFormatioId);
  showPlate(*page->child<Container>("sprAway"), fixture.guestTeamId, fixture.guestFormatioId);
  return pages_->add(page);
}

void LeagueFormationUI::toListIndex(int page, double seconds) {
  enum Text { lineupsTitle = 21112, historyTitle = 21113 };
  // A swipe beyond either end is clamped and slides back to the page it came from. Page 1 puts the
  // strip at -1136.
  page_ = std::clamp<int>(page, lineups, history);
  tween(scope(), *pages_, seconds).to(&Node::x, -pageStep * page_);
  league::markButton(*frame_, "btnRadio", page_ == lineups);
  league::markButton(*frame_, "btnUnRadio", page_ == history);
  frame_->child<TextField>("tfTitle")->text = Quick::getLanguage(page_ == lineups ? lineupsTitle : historyTitle);
}

void LeagueFormationUI::onTouch(const Touch& touch) {
  constexpr double swipe = 80, snapSeconds = 0.5;
  // Measured in this panel and not in the strip, which moves along with the finger and would
  // distort the distance.
  double at = touch.in(*this).x;
  if (touch.phase == TouchPhase::began) {
    // A slide still under way would go on pulling at x against the finger. The strip is picked up
    // wherever it has got to.
    Engine::current().tweens.stop(*pages_);
    touchedAt_ = at;
    pagesAtTouch_ = pages_->x;
  }
  double moved = at - touchedAt_;
  pages_->x = pagesAtTouch_ + moved;
  if (touch.phase != TouchPhase::ended) return;
  // A move of exactly 80 still snaps back; 81 to the right goes to the page before, 81 to the left
  // to the next.
  if (touch.cancelled || std::abs(moved) <= swipe) return toListIndex(page_, snapSeconds);
  toListIndex(moved > 0 ? page_ - 1 : page_ + 1);
}

void LeagueFormationUI::prepare() {
  // With the strip at -400 the pages stand at -400 and 736, and both show. At rest on the first
  // page the second stands at 1136, which isn't below the step, and is hidden.
  for (const auto& page : pages_->children()) page->visible = std::abs(pages_->x + page->x) < pageStep;
  Container::prepare();
}
