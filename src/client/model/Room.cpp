/*
 * Keeps the data of the current competition match. The match data has to be set first, as members
 * and a team that come without it are dropped, and setting null clears it.
 */
#include "model/Room.h"

#include "model/table/MatchTypeVO.h"

void Room::initCompeteMatchData(Ref<MatchDataVo> room) {
  competeMatchData = std::move(room);
  if (competeMatchData) competeMatchData->initMembers();
}

void Room::addMemberInCompete(const Ref<MemberVO>& member) {
  // A member who comes to a position already taken replaces the one there.
  if (competeMatchData && member) competeMatchData->membersMap[member->position] = member;
}

void Room::initCompeteMatchMtatchTeam(Ref<MatchTeamVO> team) {
  if (!competeMatchData) return;
  competeMatchData->matchTeamVO = std::move(team);
  competeMatchData->initPlayer();
}

// Rooms of other kinds stay until the next one takes their place.
void Room::disposeRoomInfo(int matchKind) {
  if (matchKind == MatchTypeVO::ALLSTARTS_MATCH) competeMatchData = nullptr;
}
