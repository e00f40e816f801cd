/*
 * Runs one panel with two boards through two uses. At first it stands over a backdrop: the
 * constructor fills and reveals it, then opens the match module, whose opening makes startMatch()
 * fade it out. Later a SHOW_LINEUPS event brings the same panel back over the pitch. `backdrop_`
 * tells the two apart: while it is set the match can't be seen yet, and revealInMatch() does
 * nothing.
 */
#include "match/module/MatchApproachView.h"

#include "layout/LayoutPack.h"
#include "match/models/formation.h"
#include "model/Dynamic.h"
#include "quick/PhotoUtil.h"
#include "quick/matchRoad.h"
#include "quick/place.h"
#include "runtime/Module.h"
#include "runtime/SceneFrame.h"
#include "utils/Log.h"

namespace match {
namespace {
constexpr Point boardOrigin{-92, -185}, boardUnit{1.6, 2};
}

// Members are initialised in the order of their declaration, so `panel_` has to stay ahead of
// `restingY_` and the boards, which read it.
MatchApproachView::MatchApproachView(BaseMediator& mediator, MatchSession& session)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_MatchApproach_ui")),
      session_(session),
      backdrop_(ui()->at(0)),
      shade_(Quick::fullScreenQuad(0.5)),
      panel_(ui()->child<Container>("formationSpr")),
      restingY_(panel_->y),
      home_(*panel_->child<Container>("redSpr"), boardOrigin, boardUnit),
      away_(*panel_->child<Container>("blueSpr"), boardOrigin, boardUnit) {
  touchable = panel_->visible = shade_->visible = false;
  ui()->add(shade_, 1);
  closeSceneMenu();
  if (const auto& lists = session.data().allMatchPlayers; !lists.empty()) fill(lists.front());
  timers().after(100, scope(), [this] {
    startTweens([] {
      Quick::logs("打开比赛。。。");
      Module::OpenModule("MatchModule", {{"hasLoadingBar", false}});
    });
  });
  hear(Module::OPENED, [this](const BaseMediator& opened) {
    // Once the backdrop is gone, a further opening of the module doesn't start the match again.
    if (opened.moduleName() == "MatchModule" && backdrop_) startMatch();
  });
  hear(MatchEvent::SHOW_LINEUPS, &MatchApproachView::revealInMatch);
}

void MatchApproachView::openView() {
  BaseView::openView();
  // Takes back the view's own offset, so that the shade begins at the parent's corner.
  shade_->place(-x, -y);
}

// Can be called again with another list, as the panel is reused. Objects count from 1 and the
// players from 0. Without a known layout the plate keeps the text that it had.
void MatchApproachView::fill(const MatchPlayersInfo& list) {
  const MatchVSInfo& header = session_.header();
  for (bool home : {true, false}) {
    std::vector<MatchFormationItem::Member> members;
    for (int object = 1; object <= playerCount; object++)
      if (const MatchPlayerInfo& player = list.players[object - 1]; isHome(object) == home)
        members.push_back({player.XmlPlayerId, player.PlayerLevel});
    auto layout = formationOf(list, home);
    (home ? home_ : away_).updateData(members, layout, session_.isOwn(home));
    auto plate = panel_->child<Container>(home ? "sprHome" : "sprAway");
    if (layout) plate->child<TextField>("valueTf")->text = layout->name;
    plate->child<TextField>("tfName")->text = home ? header.homeTeamName : header.awayTeamName;
    plate->child<TextField>("tfName")->shrink = true;
    PhotoUtil::setEmblem(*plate, home ? header.homeTeamEmblem : header.awayTeamEmblem);
  }
}

// The panel rises by 100 while it fades in, and then both boards start together. The callback
// waits for as long as the home board says it takes, in seconds, hence the factor for the timer.
void MatchApproachView::startTweens(std::function<void()> revealed) {
  panel_->visible = shade_->visible = true;
  panel_->y = restingY_ + 100;
  panel_->alpha = 0;
  tween(scope(), *panel_, 0.5).to(&Node::y, restingY_).to(&Node::alpha, 1).onEnd([this, revealed] {
    away_.startTweens();
    timers().after(home_.startTweens() * 1000, scope(), revealed);
  });
}

// The boards stand for 1.5 seconds and fade for 0.5, so `gone` is called after 2.
void MatchApproachView::endTweens(std::function<void()> gone) {
  tween(scope(), *panel_, 0.5).delay(1.5).to(&Node::y, restingY_ + 50).to(&Node::alpha, 0).onEnd([this, gone] {
    panel_->visible = shade_->visible = false;
    gone();
  });
}

// A match that was running at the login starts only when it can be seen; any other while the boards still stand.
void MatchApproachView::startMatch() {
  Dynamic& dynamic = the<Dynamic>();
  session_.window->setRender3D(true);
  // The flag is read and cleared in one go, so it holds for one start.
  if (!std::exchange(dynamic.isHalfWayEnter, false)) session_.playback.matchRun();
  // The view must be on top of the opened module while its boards fade; afterwards it goes back in
  // at the bottom.
  parent()->raise(*this);
  endTweens([this] {
    session_.playback.matchRun();
    // Empties the member as well, which is what lets revealInMatch() work from now on.
    std::exchange(backdrop_, nullptr)->dispose();
    parent()->add(shared_from_this(), 0);
    the<Dynamic>().animationCanClick = true;
  });
}

void MatchApproachView::revealInMatch(int frame) {
  const MatchPlayersInfo* list = session_.data().getPlayersByFrame(frame);
  // A request is dropped when the frame has no list, or while the boards are still up from an
  // earlier reveal.
  if (!list || backdrop_ || panel_->visible) return;
  Quick::CloseOthersInMatch();
  Module::SendNotification(MatchEvent::SHOW_LAYOUT, false);
  fill(*list);
  startTweens([this] {
    endTweens([this] {
      // The match may have stopped or gone to the tactics during the reveal, so this is asked at
      // its end and not before.
      if (session_.playback.running() && !the<Dynamic>().inTactics)
        Module::SendNotification(MatchEvent::SHOW_LAYOUT, true);
    });
  });
}

}  // namespace match
