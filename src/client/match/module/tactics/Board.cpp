/*
 * Holds what the tactics board shows and judges: a draft of the manager's own lineup, the
 * opponent's lineup and the power of both. The constructor takes the sides from the session, finds
 * the opponent among the two teams of the current match and counts the manager's power. The other
 * methods work from the draft as it is at the call, while the power is a stored number that
 * countPower must renew after a change.
 */
#include "match/module/tactics/Board.h"

#include "model/CurrentMatch.h"
#include "model/Dynamic.h"
#include "model/OwnLineup.h"
#include "model/PlayerStatic.h"
#include "model/power.h"
#include "quick/guide.h"

namespace match {
namespace {
// The list holds the home players in its first half and the away players in its second: with a
// playerCount of 22, entries 0 to 10 and 11 to 21. It must have at least playerCount entries. The
// away team's role id of 0 lets the constructor tell it from the manager's own.
Ref<MatchTeamVO> teamIn(const MatchPlayersInfo& list, bool home) {
  constexpr int longBalls = 1004;
  auto team = make<MatchTeamVO>();
  team->roleId = home ? the<Dynamic>().managerId : 0;
  team->formationXmlId = home ? list.homeFormationId : list.awayFormationId;
  team->stanceXmlId = home ? list.homeXmlStanceId : list.awayXmlStanceId;
  team->highDefensive = home ? list.homeHighDefensive : list.awayHighDefensive;
  team->routineXmlId = longBalls;
  for (const MatchPlayerInfo& player : std::span(list.players).subspan(home ? 0 : playerCount / 2, playerCount / 2))
    team->mainPlayerVos.push_back(make<MatchPlayerVO>(player.XmlPlayerId));
  return team;
}

// No room has told the teams of the tutorial's match: they are those of its package.
MatchLineup& draftFor(MatchSession& session) {
  const MatchPlayersInfo* list = session.playback.players();
  // Runs in the constructor's initialisers, so the teams are set before its body looks for the
  // opponent. Teams that are already there aren't replaced.
  if (list && Quick::isSingle() && !the<CurrentMatch>().myTeamVO)
    the<CurrentMatch>().setTeams(teamIn(*list, true), teamIn(*list, false));
  return the<OwnLineup>().newDraft();
}

MatchLineup lineupOfOther(const MatchTeamVO& team) {
  MatchLineup lineup(team, EditedLineup::inMatch);
  for (size_t i = 0; i < lineup.mainPlayers.size(); i++) {
    auto& player = lineup.mainPlayers[i];
    if (!player) continue;
    const MatchPlayerVO& entry = *lineup.mainPlayerIds[i];
    // This replaces the player, so the level from the entry has to be set after it; a level of 0
    // leaves the one he has.
    player = PlayerStatic::asOthersHaveHim(*player, entry.playerDTO.get());
    if (entry.playerLevel > 0) player->playerLevel = entry.playerLevel;
  }
  return lineup;
}
}  // namespace

Board::Board(MatchSession& session)
    : draft(draftFor(session)),
      isMyMain_(session.side() == 1),
      isMyLeft_(isMyMain_ == (session.playback.frameIndex() <= session.data().HalfEndFrames)),
      myPower_(session.header().homeOriginalTeamPower),
      otherPower_(session.header().awayOriginalTeamPower) {
  // The header gives the home power first, so the two change places for an away manager. This must
  // precede countPower, which may keep myPower_.
  if (!isMyMain_) std::swap(myPower_, otherPower_);
  // His own side may come first also when he plays away.
  for (const auto& team : {the<CurrentMatch>().homeTeamVO, the<CurrentMatch>().awayTeamVO})
    if (team && team->roleId != the<Dynamic>().managerId) other_ = lineupOfOther(*team);
  countPower();
}

// An empty place counts as unknown, even if the list has its full length.
bool Board::knowsLineup() const {
  const auto& starters = draft.mainPlayerIds;
  return starters.size() == teamSize && !std::ranges::count(starters, Ref<MatchPlayerVO>());
}

// Two layouts may have the same spot. The opponent steps back from it, but is judged where he belongs.
BoardPoints Board::places(bool mine) const {
  // Spots clash within 50 in x and 25 in z. With mine at 100, 40 and the opponent's at 120, 50,
  // his is shown at x 150 if my side is left and at 50 if it is right. Only the copy is moved;
  // team() takes points() for the judgement.
  constexpr int elbowRoom = 50;
  BoardPoints shown = points(mine);
  if (mine) return shown;
  for (BoardPoint taken : points(true))
    for (BoardPoint& place : shown)
      if (std::abs(place.x - taken.x) < elbowRoom && std::abs(place.z - taken.z) < elbowRoom / 2)
        place.x = taken.x + (isMyLeft_ ? elbowRoom : -elbowRoom);
  return shown;
}

std::string Board::formationName(bool mine) const {
  auto formation = FormationStatic::getFormationById(lineup(mine).formationId);
  return formation ? formation->name : "";
}

// The tutorial's match keeps the power of its header.
void Board::countPower() {
  // Only the fraction is dropped here, so a repeated call changes nothing more.
  myPower_ = Quick::isSingle() ? std::trunc(myPower_)
                               : Quick::GetTotalPowerValue(draft.mainPlayers, draft.formationId, draft.useStanceId,
                                                           draft.hightPostion);
}

// The choice depends on both the routine and the formation of the draft; an unknown routine gives
// an empty list.
std::vector<Ref<StanceInfo>> Board::stances() const {
  auto routine = FormationStatic::getAttackRoutineInfoById(draft.useAttackStyleId);
  return routine ? routine->getStanceInfoVec(draft.formationId) : std::vector<Ref<StanceInfo>>();
}

void Board::chooseRoutine(int id) {
  // Must be set first, because stances() reads it from the draft. If no stance suits the new
  // routine, the earlier one stays.
  draft.useAttackStyleId = id;
  if (auto suitable = stances(); !suitable.empty()) draft.useStanceId = suitable.front()->id;
}

// The routine is that of the side that attacks, and the other side is passed as the defender. An
// unknown routine gives no judgement.
std::optional<Judgement> Board::judge() const {
  auto routine = FormationStatic::getAttackRoutineInfoById(lineup(attacks).useAttackStyleId);
  return routine ? match::judge(*routine, team(attacks), team(!attacks)) : std::nullopt;
}

BoardShape Board::shape(bool mine) const {
  auto layout = lineup(mine).layout();
  return {layout ? layout->position.points : std::vector<Position>(), formationName(mine), isLeft(mine)};
}

// Without a layout the details of the positions are empty, though the players are still passed on.
JudgedTeam Board::team(bool mine) const {
  auto layout = lineup(mine).layout();
  return {lineup(mine).mainPlayers, layout ? layout->positionDetails() : std::vector<int>(), points(mine),
          lineup(mine).hightPostion == 2};
}

}  // namespace match
