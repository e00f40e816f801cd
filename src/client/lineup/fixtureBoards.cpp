/*
 * Puts both elevens of a fixture on their boards, each in the layout that follows from the
 * formation and its team's default stance and defensive setting. formationName looks up its layout
 * the same way, so that the name matches what is drawn.
 */
#include "lineup/fixtureBoards.h"

#include "lineup/MatchFormationItem.h"
#include "model/FormationStatic.h"
#include "model/TeamStatic.h"

namespace {
// The team must exist, as its defaults are read without a check; the layout may be null.
Ref<FormationCoordinateVO> nationalLayout(int teamId, int formationId) {
  auto team = TeamStatic::getTeamById(teamId);
  return FormationStatic::getFormationCoordinateDetail(formationId, team->defaultStanceXmlId,
                                                       team->defaultHighDefensive);
}

void showEleven(Container& board, const std::vector<int>& playerIds, const Ref<FormationCoordinateVO>& layout) {
  constexpr Point origin{-92, -185}, unit{1.6, 2};
  std::vector<MatchFormationItem::Member> members;
  for (int id : playerIds) members.push_back({id});
  // Clearing first lets a second call replace the eleven instead of piling another on top.
  board.removeAll(true);
  MatchFormationItem item(board, origin, unit);
  item.updateData(members, layout);
  item.startTweens();
}
}  // namespace

void showFixtureBoards(const GuessFormationVO& fixture, const Container& boards) {
  showEleven(*boards.child<Container>("redSpr"), fixture.homePlayerIds,
             nationalLayout(fixture.homeTeamId, fixture.homeFormatioId));
  showEleven(*boards.child<Container>("blueSpr"), fixture.guestPlayerIds,
             nationalLayout(fixture.guestTeamId, fixture.guestFormatioId));
}

std::string formationName(int teamId, int formationId) {
  auto layout = nationalLayout(teamId, formationId);
  return layout ? layout->name : "";
}
