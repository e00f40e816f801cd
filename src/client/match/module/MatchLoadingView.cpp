/*
 * Shows both teams while the match loads. The constructor draws everything once, from the
 * session's header and the first list of players; after that nothing but the progress text
 * changes, with each MATCH_LOAD_PROGRESS event.
 */
#include "match/module/MatchLoadingView.h"

#include "layout/LayoutPack.h"
#include "model/PlayerStatic.h"
#include "quick/PhotoUtil.h"
#include "quick/powerDetail.h"
#include "runtime/BaseMediator.h"
#include "utils/texts.h"

namespace match {

MatchLoadingView::MatchLoadingView(BaseMediator& mediator, MatchSession& session)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_matchLoading_ui")) {
  constexpr int loadingText = 3002;
  constexpr double slide = 200;
  touchable = false;
  const MatchVSInfo& header = session.header();
  fillSide("Home", header.homeTeamName, header.homeTeamEmblem, header.homeOriginalTeamPower);
  fillSide("Away", header.awayTeamName, header.awayTeamEmblem, header.awayOriginalTeamPower);
  // Without a list the charts stay as the layout has them.
  if (const auto& lists = session.data().allMatchPlayers; !lists.empty())
    for (bool home : {false, true}) fillRatings(lists.front(), home, session.isOwn(home));
  slideIn("Home", -slide);
  slideIn("Away", slide);
  hear(MatchEvent::MATCH_LOAD_PROGRESS, [this](int percent) {
    ui()->child<TextField>("mProgressTf")->text = Quick::getLanguage(loadingText) + std::to_string(percent) + "%";
  });
}

// The side is part of the sprites' names: "Home" leads to sprHomeTitle and sprHomeBattle.
void MatchLoadingView::fillSide(const std::string& side, const std::string& name, const std::string& emblem,
                                double power) {
  auto title = ui()->child<Container>("spr" + side + "Title");
  auto label = title->child<TextField>("nameTf");
  label->text = name;
  label->shrink = true;
  PhotoUtil::setEmblem(*title, emblem);
  ui()->child<Container>("spr" + side + "Battle")->child<TextField>("tfValue")->text = number::toText(power);
}

void MatchLoadingView::fillRatings(const MatchPlayersInfo& list, bool home, bool isOwn) {
  Quick::Players players;
  for (int object = 1; object <= playerCount; object++) {
    if (isHome(object) != home) continue;
    auto known = PlayerStatic::getPlayerById(list.players[object - 1].XmlPlayerId);
    // An unknown player is replaced by a blank one, so that the list keeps its length and order.
    if (!known) known = make<PlayerVO>();
    // The level of this match is written to the player below, so the coach's own are cloned first:
    // the object that PlayerStatic gave out must keep its own level.
    players.push_back(isOwn ? known->clone() : PlayerStatic::asOthersHaveHim(*known));
    players.back()->playerLevel = list.players[object - 1].PlayerLevel;
  }
  auto draw = [&](const char* sprite, Quick::PowerChart chart) {
    Quick::updatePowerDetail(
        players, home ? list.homeFormationId : list.awayFormationId, home ? list.homeXmlStanceId : list.awayXmlStanceId,
        home ? list.homeHighDefensive : list.awayHighDefensive, ui()->child<Container>(sprite).get(), chart);
  };
  // Each side has a star chart to itself, but both draw into the one sprPower, where `home` tells
  // them apart.
  draw(home ? "sprHomeStar" : "sprAwayStar", {.map = false, .opposite = !home});
  draw("sprPower", {.vs = true, .home = home});
}

// Moves the title and the five attribute rows aside, then lets them glide back one after another.
void MatchLoadingView::slideIn(const std::string& side, double from) {
  std::vector<Ref<Node>> parts{ui()->child<Node>("spr" + side + "Title")};
  for (int row = 1; row <= 5; row++)
    parts.push_back(ui()->child<Container>("spr" + side + "Star")->child<Node>("sprAttribute" + std::to_string(row)));
  for (size_t i = 0; i < parts.size(); i++) {
    Node& part = *parts[i];
    // Keeps the place from the layout as the goal and shifts the part in the same step: with -200,
    // a part at 50 starts from -150.
    double home = std::exchange(part.x, part.x + from);
    part.alpha = 0;
    // The six parts start 0.05 seconds apart, from 0.5 to 0.75, so the last arrives after 1.05
    // seconds.
    tween(scope(), part, 0.3).delay(0.5 + 0.05 * i).to(&Node::x, home).to(&Node::alpha, 1);
  }
}

}  // namespace match
