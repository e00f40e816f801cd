/*
 * Shows the all-star lobby from the figures that CompeteJoinProxy holds and sends the manager's
 * choices back through it. INIT_DATA leads to fill(), which redraws everything and starts a clock
 * of one second; CLEAN_CD redraws the cool-down alone. The clock counts down in the proxy's own
 * fields, so the view and the proxy share one state. Taps on the buttons and on the ladder's rows
 * all pass through onTap().
 */
#include "module/competeJoin/CompeteJoinView.h"

#include "load/SoundUtil.h"
#include "model/Cmd.h"
#include "model/CurrentMatch.h"
#include "module/competeJoin/FriendWarItemRenderer.h"
#include "quick/prompts.h"
#include "quick/rules.h"
#include "runtime/BaseMediator.h"
#include "utils/format.h"
#include "utils/texts.h"

namespace {
enum LobbyText { matchesPlayed = 4101, nextMatchIn = 4102, notRanked = 51008, watchQuestion = 53000 };
}

CompeteJoinView::CompeteJoinView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_compete_ui")),
      lobby_(ui()->child<Container>("starMatch")) {
  auto type = mediator.openBody()["matchInfo"].record<MatchTypeVO>();
  // An opening without "matchInfo" counts as the all-star type, but then the mediator's title is
  // left as it is.
  the<CurrentMatch>().startAnew(type ? type : MatchTypeStatic::getMatchType(MatchTypeVO::allStars));
  if (type) mediator.title = type->name;
  the<SoundUtil>().changeGameMusic(SoundType::SOUND_ACTIVITYBG);

  auto place = lobby_->child<Container>("rankList");
  list_ = place->add(make<WidgetList>(place->width(), place->height(), 5));
  list_->name = "list";
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<FriendWarItemRenderer>(*pack); });
  // The rows come after this, so the part is looked up when the guide asks, in the first row
  // shown; with no rows the answer is null.
  for (auto [hook, part] : {std::pair{"Guide902", "sprTime"}, {"Guide903", "btnLook"}})
    guide(hook, [this, part = part] {
      auto shown = list_->itemRenders();
      return shown.empty() ? nullptr : search(shown.front(), part);
    });

  on(Event::triggered, scope(), [this](Event& tap) { onTap(*tap.target); });
  hear(CompeteJoinProxy::INIT_DATA, &CompeteJoinView::fill);
  hear(CompeteJoinProxy::CLEAN_CD, &CompeteJoinView::showCooldown);
  // The data may have come before this view began to listen, and then no INIT_DATA would follow to
  // fill it.
  if (proxy().isReady) fill();
}

CompeteJoinProxy& CompeteJoinView::proxy() const { return mediator()->proxy<CompeteJoinProxy>(); }

void CompeteJoinView::onTap(const Node& target) {
  constexpr int rulesText = 2000, randomLineup = 1, fixedLineup = 2;
  if (target.name == "ruleBtn") Quick::showRules(*this, *mediator()->layoutPack(), rulesText);
  if (target.name == "randomBtn") proxy().request(Cmd::STAR_WAR_TYPE, randomLineup);
  if (target.name == "fixationBtn") proxy().request(Cmd::STAR_WAR_TYPE, fixedLineup);
  if (target.name == "cleanCdBtn") proxy().sendData(Cmd::CLEAN_STAR_WAR_CD);
  bool opensTitles = target.name == "card2";
  // The selection outlasts the tap that made it, so the target must also lie inside the list;
  // otherwise a tap on another button would ask again about the old row. A tap on "card2" is left
  // out.
  if (auto row = list_->selectedItem().record<FriendWatchingWarVO>(); row && target.inside(*list_) && !opensTitles)
    offerToWatch(*row);
}

void CompeteJoinView::offerToWatch(const FriendWatchingWarVO& row) {
  if (!row.isMatch) return;
  // Keeps a copy of the id, because the rows may be rebuilt while the question is open.
  auto watch = [this, id = row.rank->roleId] { proxy().sendData(Cmd::MATCH_WATCHING_FRIEND_MATCH, id); };
  Quick::AlertYESNO(Quick::getLanguage(watchQuestion), {scope(), watch});
}

void CompeteJoinView::fill() {
  list_->setDataProvider(collect(proxy().friendWatchingWarList));
  lobby_->child<TextField>("matchNumTF")->text =
      Quick::getLanguage(matchesPlayed) + std::to_string(proxy().matchNum) + "/" + std::to_string(proxy().totalNum);
  showOwnRecord();
  showCooldown();
  // fill() runs again with each INIT_DATA. Without this a second clock would join the first and
  // time would pass twice as fast.
  timers().cancel(clock_);
  clock_ = timers().every(1000, scope(), [this] { passSecond(); });
}

void CompeteJoinView::showOwnRecord() {
  const auto& ranked = proxy().starWarRank;
  // An unranked manager gets a blank record so that the fields can be filled the same way;
  // "myRankNum" then shows a text instead of points.
  auto own = ranked ? ranked : make<StarWarRankVO>();
  for (auto [field, value] : {std::pair{"myTopNum", own->rankNum},
                              {"myRightNum", own->win},
                              {"myPingNum", own->draw},
                              {"myLoseNum", own->lose},
                              {"maxWinCountTf", own->maxWinCount},
                              {"currWinCountTf", own->currWinCount}})
    lobby_->child<TextField>(field)->text = std::to_string(value);
  lobby_->child<TextField>("myRankNum")->text = ranked ? std::to_string(own->eloPoint) : Quick::getLanguage(notRanked);
  lobby_->child<TextField>("myWinPoint")->text = std::to_string(own->winRate) + "%";
}

void CompeteJoinView::showCooldown() {
  constexpr int hour = 3600;
  int seconds = proxy().cdTime;
  // 3599 seconds still go through formatTimeMS(), 3600 through formatTimes().
  lobby_->child<TextField>("cdTimeTF")->text =
      Quick::getLanguage(nextMatchIn) +
      (seconds < hour ? StringUtil::formatTimeMS(seconds) : StringUtil::formatTimes(seconds));
  lobby_->child<Button>("cleanCdBtn")->setEnabled(seconds > 0);
}

void CompeteJoinView::passSecond() {
  if (proxy().cdTime > 0) proxy().cdTime--;
  showCooldown();
  int index = 0;
  for (const auto& row : proxy().friendWatchingWarList) {
    // A match ends on the step from 1 to 0, so a row that is already at 0 isn't redrawn every
    // second. The index fits the list because fill() hands over the rows in this same order. An
    // ended match keeps its place until the next INIT_DATA.
    if (row->residueTime > 0 && --row->residueTime == 0) {
      row->isMatch = false;
      list_->dataProvider()->updateItemAt(index);
    }
    index++;
  }
}
