/*
 * Shows a road of coach matches a league at a time and keeps the map, the opponent list, the
 * marker and the side panel on the same opponent. Road data enters through `initData`, which picks
 * a page; `toListIndex` turns to it and refills the list, and `select` then moves the marker,
 * fills the panel and asks the server for the achievement. Arrows and swipes join that path at
 * `toListIndex`, a tapped opponent at `select`. `page_` counts from 0 while league types count
 * from 1, and the proxy's `listItem` has to follow `page_`, since the panel reads the league from
 * there.
 */
#include "module/coachMatch/CoachMatchView.h"

#include "load/SoundUtil.h"
#include "model/Cmd.h"
#include "model/CurrentMatch.h"
#include "model/Sweeps.h"
#include "module/coachMatch/leagues.h"
#include "module/coachMatch/rows.h"
#include "quick/guide.h"
#include "quick/prompts.h"
#include "quick/rules.h"
#include "utils/Log.h"

namespace {
constexpr double mapGap = 50, opponentGap = 14, opponentPitch = 184 + opponentGap;
constexpr int opponentsInView = 5;
}  // namespace

// The opener's "nationId" is looked up as the id of an opponent. If there is no such row,
// `target_` stays null and `initData` falls back on `unlockType`.
CoachMatchView::CoachMatchView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_main_ui")),
      proxy_(std::static_pointer_cast<CoachMatchProxy>(mediator.proxy())),
      marker_(ui()->child<Container>("postionSpr"), ui()->child<Node>("sprCoachMatchList")->boundsInParent()),
      panel_(ui()->child<Container>("teamInfoSpr"), mediator.layoutPack(), *proxy_),
      sweeps_(mediator.layoutPack(), ui(), *proxy_),
      maps_(
          listIn<CoachMatchItemRenderer>(*ui()->child<Container>("sprCoachMatchList"), mediator.layoutPack(), mapGap)),
      opponents_(
          listIn<CoachMatchBtnItemRenderer>(*ui()->child<Container>("btnListSpr"), mediator.layoutPack(), opponentGap)),
      target_(rowBy<&PveTeamInfo::id>(mediator.openBody()["nationId"].toInt())) {
  the<SoundUtil>().changeGameMusic(SoundType::SOUND_ACTIVITYBG);
  add(sweeps_.ui());
  ui()->child<Node>("teamNameTF")->touchable = false;
  opponents_->layout.recycled = false;
  maps_->content->touchable = false;
  maps_->on(Event::touch, scope(), [this](Event& event) {
    if (const Touch* touch = event.touchOn(*maps_)) onMapTouch(*touch);
  });
  ui()->on(Event::triggered, scope(), [this](Event& tap) { onTap(*tap.target); });
  marker_.onChallenge = [this] { challenge(); };
  marker_.onSweep = [this] {
    if (mayPlayToday()) sweeps_.prepare(selected_);
  };
  addGuideHooks();
  hear(CoachMatchProxy::INIT_DATA, &CoachMatchView::initData);
  hear(CoachMatchProxy::UPDATE_PVESWEEP_LIST_DATA, [this] {
    if (auto teams = opponents_->dataProvider()) teams->updateAllItem();
  });
  // -1 fails the range check, so both arrows stay hidden until a road has come.
  for (const char* button : {"btnPreCup", "btnNextCup"}) showNeighbour(button, -1);
  // The road may have come before this screen was there to hear INIT_DATA.
  if (proxy_->isReady) initData();
}

void CoachMatchView::addGuideHooks() {
  auto marker = [this] { return selected_ && marker_.ui()->visible ? marker_.ui() : nullptr; };
  guide("Guide158", [this, marker] {
    if (marker()) marker_.setArmed(true);
    return marker();
  });
  constexpr int firstOpponent = 1000;
  // Place 1 waits for opponent 1001. While another is selected, the hook selects the row at that
  // place and answers false; asked again, it finds the id matching and gives the marker.
  for (auto [hook, place] : {std::pair{"Guide1052", 0}, {"Guide1067", 1}, {"Guide1077", 2}})
    guide(hook, [this, marker, place = place]() -> GuideAnswer {
      if (!selected_) return false;
      if (selected_->pveTeamId == firstOpponent + place) return marker();
      auto opponent = opponents_->dataProvider()->getItemAt(place).record<CoachMatchVO>();
      // Without the second test, a repeated question would select the same row again, hiding the
      // marker and sending another request.
      if (opponent && opponent != selected_) select(opponent);
      return false;
    });
  guide("Guide202", [this] { return sweeps_.firstReward(); });
  guide("Guide203", [this] { return sweeps_.ui()->visible ? sweeps_.ui()->findChild("closeBtn") : nullptr; });
}

void CoachMatchView::onTap(const Node& target) {
  constexpr int rulesText = 2010;
  if (target.name == "btnPreCup") toListIndex(page_ - 1);
  if (target.name == "btnNextCup") toListIndex(page_ + 1);
  if (target.name == "ruleBtn") Quick::showRules(*this, *mediator()->layoutPack(), rulesText);
  if (target.name == "isBossBtn") {
    // Must be null before the new road comes, or `initData` would take the old road's opponent as
    // its target.
    selected_ = nullptr;
    marker_.hide();
    proxy_->switchRoad();
  }
  if (auto opponent = target.data.record<CoachMatchVO>(); opponent && opponent != selected_) select(opponent);
}

// A swipe of more than 80 turns one page: from x 300 to 200 is -100, so the next league. A shorter
// or cancelled one slides back to the current page, and the marker returns after the same half
// second.
void CoachMatchView::onMapTouch(const Touch& touch) {
  constexpr double longestSnapBack = 80, snapSeconds = 0.5;
  double x = touch.in(*maps_).x, swipe = x - swipeStart_;
  if (touch.phase == TouchPhase::began) swipeStart_ = x;
  // The marker isn't part of the scrolling list, so it would stay put while its city moves away.
  if (touch.phase == TouchPhase::moved) marker_.hide();
  if (touch.phase != TouchPhase::ended || !maps_->dataProvider()) return;
  if (std::abs(swipe) > longestSnapBack && !touch.cancelled) return toListIndex(swipe > 0 ? page_ - 1 : page_ + 1);
  maps_->scrollToPosition(page_ * (maps_->width() + mapGap), 0, snapSeconds);
  if (selected_) marker_.show(snapSeconds * 1000);
}

// After a match the same opponent is shown again, unless a first win may have opened the next.
void CoachMatchView::initData() {
  the<CurrentMatch>().matchType = MatchTypeStatic::getMatchType(proxy_->matchType());
  ui()->child<Button>("isBossBtn")->skinSprite()->child<TextField>("textTF")->text =
      proxy_->isBoss ? "夺冠之路" : "名帅之路";
  // If he was unbeaten before the match, `target_` keeps what the opener asked for; with nothing
  // there, the page comes from `unlockType`.
  if (proxy_->isMatchEnd && !proxy_->lastOpponent().wasUnbeaten)
    target_ = rowBy<&PveTeamInfo::id>(proxy_->lastOpponent().id);
  // Data that comes while somebody is selected must not move the player away, so the selection
  // outranks both earlier targets.
  if (selected_) {
    proxy_->isMatchEnd = true;  // no hand points at what he has selected himself
    target_ = rowBy<&PveTeamInfo::id>(selected_->pveTeamId);
  }
  maps_->setDataProvider(collect(proxy_->leagueVOs));
  // Type 3 is page 2. An `unlockType` of 0 gives -1, which `toListIndex` raises to 0.
  int page = (target_ ? target_->type : proxy_->unlockType) - 1;
  if (page >= std::ssize(proxy_->leagueVOs)) {
    Quick::logs("错误  index 大于 数据总长度:" + std::to_string(page) + "  " +
                std::to_string(proxy_->leagueVOs.size()));
    page = 0;
  }
  toListIndex(page, 0);
  // Results still held here are unclaimed, so the sweep panel opens on them right away.
  if (the<Sweeps>().pveSweepList.empty()) return;
  proxy_->sendData(Cmd::GET_PVE_SWEEP_COUNT);
  sweeps_.showResults();
}

void CoachMatchView::toListIndex(int index, double seconds) {
  const auto& leagues = proxy_->leagueVOs;
  // The lower bound is applied last, so an empty road, whose upper bound is -1, still gives page
  // 0. With 5 leagues, 5 becomes 4 and -1 becomes 0.
  page_ = std::max(0, std::min(index, static_cast<int>(leagues.size()) - 1));
  Quick::logs("TOLIST:" + std::to_string(page_));
  // Set before `showLeague` and `select`, which both read it.
  proxy_->listItem = leagues.empty() ? nullptr : leagues[page_];
  maps_->scrollToPosition(page_ * (maps_->width() + mapGap), 0, seconds);
  showNeighbour("btnPreCup", page_ - 1);
  showNeighbour("btnNextCup", page_ + 1);
  const LeagueLook* look = leagues.empty() ? nullptr : lookOfLeague(page_ + 1);
  ui()->child<TextField>("teamNameTF")->text = look ? look->name : "";
  panel_.showLeague();

  auto teams = leagues.empty() ? std::vector<Ref<CoachMatchVO>>() : leagues[page_]->coachMatchVOs;
  int chosen = 0, count = static_cast<int>(teams.size());
  // With a target its row is chosen, or the first row if it isn't in this league. Without one it
  // is the last row whose `lock` is true, which here means that he can be challenged.
  for (int i = 0; i < count; i++)
    if (target_ ? teams[i]->pveTeamId == target_->id : teams[i]->lock) chosen = i;
  opponents_->setDataProvider(collect(teams));
  // Puts the chosen row leftmost without scrolling past the end: of 8 opponents, row 6 is cut to
  // 3, an offset of 3 * 198 = 594. Five or fewer stay at 0.
  opponents_->scrollToPosition(opponentPitch * std::max(0, std::min(chosen, count - opponentsInView)), 0);
  select(teams.empty() ? nullptr : teams[chosen]);
}

// `index` is a page, so the look is asked for with one more. A league without a look keeps its
// arrow but loses the title.
void CoachMatchView::showNeighbour(const std::string& name, int index) {
  auto button = ui()->child<Button>(name);
  button->visible = index >= 0 && index < std::ssize(proxy_->leagueVOs);
  auto title = button->skinSprite()->child<Image>("texName");
  const LeagueLook* look = lookOfLeague(index + 1);
  title->visible = look != nullptr;
  if (look) title->texture = mediator()->layoutPack()->createImage(std::string(look->title))->texture;
}

// Null clears the panel and leaves the marker hidden. Otherwise the opponent has to be in the
// list's data already, because his place is looked up there.
void CoachMatchView::select(const Ref<CoachMatchVO>& opponent) {
  selected_ = opponent;
  marker_.hide();
  panel_.showOpponent(opponent.get());
  if (!opponent) return;
  int place = opponents_->dataProvider()->getItemIndex(opponent);
  opponents_->setSelectedIndex(place);
  marker_.moveTo(*opponent);
  // Matches the one second that `toListIndex` takes by default, so the marker appears when the map
  // has arrived.
  marker_.show(maps_->isScrolling() ? 1000 : 0);
  // Comes after `moveTo`, which decides whether the challenge button is visible and where the hand
  // goes.
  marker_.showHand(target_ && target_->id == opponent->pveTeamId && !proxy_->isMatchEnd);
  proxy_->sendData(Cmd::GET_PERIODIC_ACHIEVEMENT, opponent->pveTeamId);

  // League type 2 gives 10002001. The story is for the league's first opponent, while he is open
  // and has no stars.
  int introduction = (10000 + proxy_->listItem->type) * 1000 + 1;
  if (place == 0 && opponent->lock && opponent->starValue <= 0 && Quick::isStoryDue(introduction))
    Quick::runStory(introduction);
}

// With nobody selected it refuses without a prompt. At a limit of 3, a count of 2 may still play
// and 3 may not.
bool CoachMatchView::mayPlayToday() const {
  if (!selected_) return false;
  const PveTeamInfo& info = infoOf(*selected_);
  if (selected_->todayMatchCount < info.battleTimes) return true;
  Quick::openPrompt("【" + info.name + "】 挑战次数已达到上限！");
  return false;
}

void CoachMatchView::challenge() {
  constexpr int noStory = 999;
  constexpr int detourStep = 2004, stepAfterDetour = 1106;  // the tutorial doesn't come back to the first
  if (!mayPlayToday()) return;
  marker_.showHand(false);
  int story = infoOf(*selected_).beforeID;
  // The id is copied now, since the selection may be another one by the time the story calls back.
  auto play = [this, id = selected_->pveTeamId] { proxy_->challenge(id); };
  if (story == noStory || !Quick::isStoryDue(story)) return play();
  if (Quick::guideID() != detourStep) return Quick::runStory(story, {scope(), play});
  Quick::endGuide();
  timers().after(200, scope(), [=, this] { Quick::runStory(story, {scope(), play}, stepAfterDetour); });
}

void CoachMatchView::release() {
  // `lastOpponent` keeps an entry for each road, and `initData` reads it at the next opening.
  // Whether he was unbeaten is judged by the stars known now.
  if (selected_) proxy_->lastOpponent() = {selected_->pveTeamId, selected_->starValue <= 0};
  the<CurrentMatch>().isBoss = proxy_->isBoss;
  BaseView::release();
}
