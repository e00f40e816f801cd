/*
 * Shows one of three pages at a time, chosen by the proxy's notifications: the fixture, its
 * line-ups or the last result. Tapping a side on the fixture page remembers it in `side_` and lays
 * the stake panel over the page. A staked amount reported by the proxy is added to that side in
 * the proxy's own fixture, from which the page is then redrawn. Every change of page closes the
 * panel.
 */
#include "module/matchGuess/MatchGuessView.h"

#include "base/Number.h"
#include "layout/LayoutPack.h"
#include "lineup/fixtureBoards.h"
#include "load/SoundUtil.h"
#include "quick/place.h"
#include "quick/prompts.h"
#include "runtime/BaseMediator.h"
#include "runtime/Module.h"
#include "utils/format.h"
#include "utils/texts.h"

namespace {
enum BetStatus { notOpen = -1, staking, inPlay };
constexpr int largestStake = 10;
}  // namespace

MatchGuessView::MatchGuessView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_guess_ui")),
      detail_(ui()->child<Container>("detail")),
      lineups_(ui()->child<Container>("lineups")),
      last_(ui()->child<Container>("last")) {
  auto open = [this] {
    the<SoundUtil>().changeGameMusic(SoundType::SOUND_ACTIVITYBG);
    showPage(detail_);
    guessTeamInfo();
  };
  hear(MatchGuessProxy::INIT_DATA, open);
  hear(MatchGuessProxy::REFRESH_GUESS_MATCH, &MatchGuessView::addStake);
  hear(MatchGuessProxy::GUESSINFO_GET, [this](const GuessFormationVO& lineups) {
    stakes::showTeams(*lineups_, lineups.homeTeamId, lineups.guestTeamId);
    showFixtureBoards(lineups, *lineups_->child<Container>("container"));
    showPage(lineups_);
  });
  hear(MatchGuessProxy::SHOW_LAST_GUESS, [this] {
    stakes::showLastMatch(*last_, proxy().lastGuessMatch);
    showPage(last_);
  });
  on(Event::triggered, scope(), [this](Event& tap) { onTap(std::string(tap.target->name)); });
  // Hides all three pages until there is a fixture. If the proxy already had one before this view
  // was made, its notification has passed, so the page is opened directly.
  showPage(nullptr);
  if (proxy().isReady) open();
}

MatchGuessProxy& MatchGuessView::proxy() const { return mediator()->proxy<MatchGuessProxy>(); }

void MatchGuessView::showPage(const Ref<Container>& page) {
  closeStakePanel();
  // Even the wanted page stays hidden while the proxy isn't ready.
  for (const auto& each : {detail_, lineups_, last_}) each->visible = each == page && proxy().isReady;
}

bool MatchGuessView::backToDetail() {
  if (!lineups_->visible && !last_->visible) return false;
  showPage(detail_);
  return true;
}

void MatchGuessView::guessTeamInfo() {
  const GuessMatchVO& match = proxy().guessMatch;
  // The sides can be chosen freely only while stakes are open and none has been placed.
  stakes::showMatch(*detail_, match, match.betStatus == staking && !stakes::ownStake(match));
  showTimer();
  // This runs again after each stake, and without the cancel two timers would each take off a
  // second.
  timers().cancel(countdown_);
  countdown_ = timers().every(1000, scope(), [this] {
    // Counts down in the proxy's fixture itself, so a redraw goes on from the current time.
    double& left = proxy().guessMatch.remainTime;
    left = std::max(0.0, left - 1);
    showTimer();
  });
}

void MatchGuessView::showTimer() {
  constexpr const char* until[] = {"距离竞猜还有", "距离比赛还有", "距离比赛结束还有"};
  const GuessMatchVO& match = proxy().guessMatch;
  int seconds = std::max(0, number::wrapToInt(match.remainTime));
  // The statuses start at -1, so the index is the status plus 1: `staking` is 0 and takes the
  // second text. A status outside -1 to 1 has no text in the table and gets the general one.
  detail_->child<TextField>("matchTimer")->text =
      match.betStatus < notOpen || match.betStatus > inPlay
          ? "离比赛开始还有 " + StringUtil::formatTime(seconds)
          : until[match.betStatus - notOpen] + StringUtil::formatTimes(seconds);
  detail_->child<Button>("matchLiveBtn")->setEnabled(match.remainTime > 0 && match.betStatus == inPlay);
}

void MatchGuessView::addStake(int amount) {
  // Without a side chosen earlier there is nowhere to add the amount, so it is dropped.
  if (!side_) return;
  // The side holds pointers to members: 3 staked on a draw raises `drawBet` from 0 to 3 and
  // `drawTotalBet` from 50 to 53.
  proxy().guessMatch.*side_->own += amount;
  proxy().guessMatch.*side_->total += amount;
  guessTeamInfo();
}

void MatchGuessView::onTap(const std::string& button) {
  enum Text { tooLate = 3036, notOpenYet = 51048 };
  for (const auto& side : stakes::sides<GuessMatchVO>)
    if (button == side.button && detail_->visible) {
      side_ = &side;
      return openStakePanel();
    }
  if (button == "backBtn") return Module::OpenModule("MainScreenModule");
  // The two amount buttons return before the panel is closed below; other buttons that get past
  // here close it.
  if (button == "increaseBtn") return setAmount(amount_ + 1);
  if (button == "decreaseBtn") return setAmount(amount_ - 1);
  closeStakePanel();
  if (button == "guessBetBtn" && proxy().guessMatch.remainTime <= 0)
    return Quick::AlertYES(Quick::getLanguage(tooLate), {});
  // No request is sent for these, the bet button included, so they only show a text.
  for (const char* withoutRequest : {"guessBetBtn", "formationBtn", "lastGuessBtn", "matchLiveBtn"})
    if (button == withoutRequest) Quick::openPrompt(Quick::getLanguage(notOpenYet));
}

void MatchGuessView::openStakePanel() {
  closeStakePanel();
  stakePanel_ = add(mediator()->layoutPack()->createSprite("spr_guess_bet"));
  stakePanel_->name = "stakePanel";
  // Goes to index 0 to lie behind the panel's own parts, and is shifted by the view's position to
  // start at the screen's corner.
  stakePanel_->add(Quick::fullScreenQuad(0.7), 0)->place(-x, -y);
  stakePanel_->child<TextField>("text_detaill")->text =
      Quick::getLanguage(stakes::youStaked, stakes::ownStake(proxy().guessMatch));
  setAmount(0);
}

// Needs an open panel. The buttons keep the amount from 0 up to what is left of 10: with 4 staked
// already, increasing stops at 6, as 4 < 10 - 6 fails.
void MatchGuessView::setAmount(int amount) {
  amount_ = amount;
  stakePanel_->child<TextField>("textF")->text = std::to_string(amount);
  stakePanel_->child<Button>("increaseBtn")->setEnabled(stakes::ownStake(proxy().guessMatch) < largestStake - amount);
  stakePanel_->child<Button>("decreaseBtn")->setEnabled(amount > 0);
}

void MatchGuessView::closeStakePanel() {
  // Does nothing when no panel is open, so callers needn't check.
  if (auto panel = std::exchange(stakePanel_, nullptr)) panel->dispose();
}
