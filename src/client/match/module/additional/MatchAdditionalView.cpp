/*
 * Builds the tactics pop-up in one of two layouts, chosen by the "openType" it was opened with. It
 * has the proxy ask for the server's words, but fills the pitches from the session's own line-ups,
 * without waiting for an answer.
 */
#include "match/module/additional/MatchAdditionalView.h"

#include "match/models/formation.h"
#include "match/module/additional/MatchAdditionalProxy.h"
#include "quick/PhotoUtil.h"

namespace match {
namespace {
bool isChakan(const BaseMediator& mediator) { return mediator.openBody()["openType"].toText() == "CHAKAN"; }

// Each side on a pitch of its own, attacking upwards.
void showFormation(Container& side, const FormationCoordinateVO& formation) {
  side.child<TextField>("tfFormation")->text = formation.name;
  const Rect pitch = side.child<Node>("field")->boundsInParent();
  const auto& dots = side.child<Container>("dots")->children();
  const auto& points = formation.position.points;
  // The shorter of the two lists sets the limit. The pitch stands upright, so x is scaled by the
  // inner height and y by the inner width: with pitch.x 10, pitch.width 200 and an x of half
  // MATCH_INN_HEIGHT, the dot lands at 110.
  for (size_t i = 0; i < std::min(dots.size(), points.size()); i++)
    dots[i]->place(pitch.x + pitch.width * points[i].x / Const::MATCH_INN_HEIGHT,
                   pitch.y + pitch.height * points[i].y / Const::MATCH_INN_WIDTH);
}
}  // namespace

MatchAdditionalView::MatchAdditionalView(BaseMediator& mediator, MatchSession& session)
    : BaseView(&mediator,
               mediator.layoutPack()->createSprite(isChakan(mediator) ? "spr_match_chakan_ui" : "spr_match_tishi_ui")) {
  mediator.proxy<MatchAdditionalProxy>().ask(isChakan(mediator), mediator.openBody()["matchId"].toInt64());
  if (isChakan(mediator))
    for (bool home : {true, false}) showSide(session, home);
  auto close = ui()->child<Button>("closeBtn");
  close->on(Event::triggered, scope(), [this](Event&) { onClose(); });
  // The first pair of guide hooks locks the pop-up; the second unlocks it and hands the guide the
  // close button.
  for (const char* hook : {"Guide102", "Guide109"})
    guide(hook, [this] {
      ui()->touchable = false;
      return true;
    });
  for (const char* hook : {"Guide103", "Guide110"})
    guide(hook, [this, close] {
      ui()->touchable = true;
      return close;
    });
}

void MatchAdditionalView::showSide(MatchSession& session, bool home) {
  auto side = ui()->child<Container>(home ? "sprHome" : "sprAway");
  PhotoUtil::setEmblem(*side, home ? session.header().homeTeamEmblem : session.header().awayTeamEmblem, "imgFlag");
  side->child<TextField>("tfName")->text = home ? session.data().HomeTeam : session.data().AwayTeam;
  const MatchPlayersInfo* list = session.playback.players();
  // Without a line-up or a formation for it the dots are hidden, or they would stand where the
  // layout has them.
  auto formation = list ? formationOf(*list, home) : nullptr;
  side->child<Node>("dots")->visible = formation != nullptr;
  if (formation) showFormation(*side, *formation);
}

}  // namespace match
