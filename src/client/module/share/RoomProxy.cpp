/*
 * Turns the server's packets about a match room into the state of Room and CurrentMatch, and then
 * opens a screen or notifies the open ones. The state comes first because the screens get their
 * match data from Room. Which screen fits follows from the state in matchBasisInfo: the mapping of
 * opponents, the line-up or the running match. The record of a match that he only watches is
 * dropped before one of his own is prepared.
 */
#include "module/share/RoomProxy.h"

#include "model/Cmd.h"
#include "model/CurrentMatch.h"
#include "model/DreamCup.h"
#include "model/Dynamic.h"
#include "model/Manager.h"
#include "model/Room.h"
#include "model/notifications.h"
#include "quick/matchRoad.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "utils/Log.h"
#include "utils/texts.h"

namespace {
void tellPeople() {
  // Without a room there is nobody to count, and no notification goes out.
  if (auto& room = the<Room>().competeMatchData)
    Module::SendNotification(NativeEvent::UPDATE_ROOM_PEOPLE, static_cast<int>(room->membersMap.size()));
}

// A line-up without a clock stays open until he is ready.
void awaitKickOff() {
  // Needs a room, as competeMatchData is followed without a check. onRoom hands one over and
  // onMatchData makes one before this is reached.
  const auto& team = the<Room>().competeMatchData->matchTeamVO;
  if (team && std::isfinite(team->matchBeginPlayTime))
    Quick::awaitMatch(Quick::lineupPatienceMs, team->matchBeginPlayTime);
  else
    Quick::stopAwaitingMatch();
}

// A match of his own is prepared. What he watches, or waits to watch, would pass for it.
void stopWatching() {
  // A reference, so that clearing it clears the field in Room itself.
  auto& basis = the<Room>().matchBasisInfo;
  if (!basis || !basis->isViewer) return;
  basis = nullptr;
  Quick::hideBusy();
}

OpenBody roomBody() { return {{"matchData", the<Room>().competeMatchData}}; }
}  // namespace

std::vector<SocketInterest> RoomProxy::listSocketInterests() {
  return {{Cmd::UPDATE_ROOM, handler<&RoomProxy::onRoom>(this)},
          {Cmd::ADD_ROOM, handler<&RoomProxy::onMember>(this)},
          {Cmd::ALL_READY, handler<&RoomProxy::onFull>(this)},
          {Cmd::BEAT_INFO, handler<&RoomProxy::onNothing>(this)},
          {Cmd::MATCH_DATA, handler<&RoomProxy::onMatchData>(this)},
          {Cmd::SAVE_MATCH_DATA, handler<&RoomProxy::onSaved>(this)},
          {Cmd::READY_FOR_MATCH, handler<&RoomProxy::onReady>(this)},
          {Cmd::START_MATCH, handler<&RoomProxy::onNothing>(this)},
          {Cmd::END_MATCH, handler<&RoomProxy::onMatchEnd>(this)},
          {Cmd::LEAVE_ROOM_SYSTEM, handler<&RoomProxy::onTakenOut>(this)},
          {Cmd::MATCH_AWARD, handler<&RoomProxy::onReward>(this)},
          {Cmd::CUP_MID_WAR_GET_DATA, handler<&RoomProxy::onCup>(this)}};
}

// [match type, room, the other side]
void RoomProxy::onRoom(const Value& body) {
  // The waiting sign goes even when the packet turns out to be of no use below.
  Quick::hideWaiting();
  auto type = MatchTypeStatic::getMatchType(body[0].toInt());
  auto data = body[1].record<MatchDataVo>();
  if (!type) return;
  Quick::logs("===进入赛事匹配或者分组界面： 赛事ID: " + std::to_string(type->id) +
              " 赛事类型: " + std::to_string(type->type));
  if (!MatchTypeVO::hasRoom(type->type) || !data) return;
  // Has to come before openScreen, which would otherwise choose the screen by the state of the
  // watched match.
  stopWatching();
  Room& room = the<Room>();
  room.initCompeteMatchData(data);
  if (type->type == MatchTypeVO::ALLSTARTS_MATCH && data->membersMap.size() >= 2) tellPeople();

  auto away = body[2].record<MatchTeamVO>();
  if (room.matchBasisInfo && away) room.matchBasisInfo->skipMatch = away->skipMatch;
  CurrentMatch& match = the<CurrentMatch>();
  match.matchType = type;
  match.setTeams(data->matchTeamVO, away);
  match.redVo = data->getMember(1);
  match.blueVo = data->getMember(2);
  openScreen();
}

void RoomProxy::openScreen() {
  const auto& basis = the<Room>().matchBasisInfo;
  // Without a record the state is NONE. A state beyond PLAYING fits no branch below and opens
  // nothing.
  int state = basis ? basis->matchState : MatchBasisInfoVO::NONE;
  if (state < MatchBasisInfoVO::LINEUP) {
    // The room is still filling up: he waits for the match only once somebody besides him is in
    // it.
    if (the<Room>().competeMatchData->membersMap.size() > 1)
      Quick::awaitMatch();
    else
      Quick::stopAwaitingMatch();
    Module::OpenModule("MatchMappingModule", roomBody());
  } else if (state == MatchBasisInfoVO::LINEUP) {
    awaitKickOff();
    OpenBody body = roomBody();
    body.hasLoadingBar = false;
    Module::OpenModule("FormationModule", body);
  } else if (state == MatchBasisInfoVO::PLAYING) {
    Quick::joinRunningMatch(basis->matchId);
  }
}

// [match type, member]
void RoomProxy::onMember(const Value& body) {
  Quick::hideWaiting();
  if (!MatchTypeStatic::getMatchType(body[0].toInt())) return;
  the<Room>().addMemberInCompete(body[1].record<MemberVO>());
  bool isKnown = the<Dynamic>().isIgnored_9002 || Module::IsOpenModule("FormationModule");  // he has come back into it
  if (!isKnown) Quick::awaitMatch();
  tellPeople();
}

// [match type]
void RoomProxy::onFull(const Value& body) {
  // Only an ALLSTARTS_MATCH is counted down; for other types the packet changes nothing.
  constexpr int secondsToStart = 5;
  auto type = MatchTypeStatic::getMatchType(body[0].toInt());
  if (type && type->type == MatchTypeVO::ALLSTARTS_MATCH)
    Module::SendNotification(NativeEvent::ALL_READY, secondsToStart);
}

// The own side, whose line-up is still to be chosen, or [home, away].
void RoomProxy::onMatchData(const Value& teams) {
  Quick::hideWaiting();
  // A packet without a team changes nothing. In a pair it is the first side that decides this.
  if (!teams.record<MatchTeamVO>() && !teams[0].record<MatchTeamVO>()) return;
  // The teams may come without a room packet before them, and the steps below need a room to write
  // to.
  if (!the<Room>().competeMatchData) the<Room>().competeMatchData = make<MatchDataVo>();
  if (teams.is<Ref<List>>())
    showBothTeams(teams[0].record<MatchTeamVO>(), teams[1].record<MatchTeamVO>());
  else if (auto team = teams.record<MatchTeamVO>())
    chooseLineup(team);
}

void RoomProxy::chooseLineup(const Ref<MatchTeamVO>& team) {
  stopWatching();
  // The room gets the team before awaitKickOff and roomBody read from it.
  the<Room>().initCompeteMatchMtatchTeam(team);
  the<CurrentMatch>().myTeamVO = team;
  awaitKickOff();
  OpenBody body = roomBody();
  if (team->playerFormation) {
    body.hasLoadingBar = false;
    // A team that already has its playerFormation goes on to the animation. If the line-up screen
    // has a mediator at this point, the body is empty and carries no match data.
    Module::OpenModule("FormationAnimationModule", Module::GetMediator("FormationModule") ? OpenBody() : body);
  } else if (!Module::IsOpenModule("FormationModule")) {
    // A line-up screen that is already open is not opened again by a further packet.
    body.showTip = team->matchType != MatchTypeVO::coachMatches;
    Module::OpenModule("FormationModule", body);
  }
  tellPeople();
}

void RoomProxy::showBothTeams(const Ref<MatchTeamVO>& home, const Ref<MatchTeamVO>& away) {
  CurrentMatch& match = the<CurrentMatch>();
  match.setTeams(home, away);
  // setTeams has to run first, as the room is given the match's myTeamVO and not simply the home
  // side.
  the<Room>().initCompeteMatchMtatchTeam(match.myTeamVO);
  const auto& basis = the<Room>().matchBasisInfo;
  // Without a record there is no state to choose a screen by, but the teams set above are kept.
  if (!basis) return;
  // A type that is already known stays. Otherwise, as after a login in the middle of a match, the
  // record supplies it.
  if (!match.matchType) match.matchType = MatchTypeStatic::getMatchType(basis->matchTypeId);
  // Both teams are known here, so every state before PLAYING leads to the line-up, where
  // openScreen would still show the mapping for the early ones.
  if (basis->matchState < MatchBasisInfoVO::PLAYING) {
    awaitKickOff();
    Module::OpenModule("FormationModule", roomBody());
  } else if (basis->matchId) {
    Quick::joinRunningMatch(basis->matchId);
  }
}

// Whether the own line-up has been saved; or [_, [position, ready]…], who is ready.
void RoomProxy::onSaved(const Value& answer) {
  Quick::hideWaiting();
  if (answer.is<Ref<List>>()) {
    const auto& room = the<Room>().competeMatchData;
    // The first element is no pair, so the loop starts at 1. From [_, [1, true], [2, false]]
    // member 1 becomes ready and member 2 does not; a position without a member is passed over.
    for (size_t i = 1; room && i < answer.size(); i++)
      if (auto member = room->getMember(answer[i][0].toInt())) member->isReady = answer[i][1].toBool();
    Module::SendNotification(NativeEvent::UPDATE_MEMBER_STATE);
  } else {
    Module::SendNotification(NativeEvent::MATCH_DATA_SAVE, answer.toBool());
  }
}

// [true, home, away, perhaps where the match stands]
void RoomProxy::onReady(const Value& body) {
  if (!body[0].toBool()) return;
  CurrentMatch& match = the<CurrentMatch>();
  match.setTeams(body[1].record<MatchTeamVO>(), body[2].record<MatchTeamVO>());
  auto& basis = the<Room>().matchBasisInfo;
  // Only a missing record is taken from the packet, and it stays empty if the packet has none. One
  // that is there is not overwritten; if it says PLAYING, he joins the running match.
  if (!basis) {
    basis = body[3].record<MatchBasisInfoVO>();
  } else if (basis->matchState == MatchBasisInfoVO::PLAYING) {
    match.matchType = MatchTypeStatic::getMatchType(basis->matchTypeId);
    Quick::joinRunningMatch(basis->matchId);
  }
  Module::SendNotification(NativeEvent::READY_FOR_MATCH);
}

void RoomProxy::onMatchEnd(int kind) {
  the<Dynamic>().isIgnored_9002 = false;
  Quick::hideWaiting();
  // Sent before the room is disposed of, so that listeners can still look at it.
  Module::SendNotification(NativeEvent::MATCHPROXY_MATCH_END, kind);
  if (the<Dynamic>().inMatch) the<Room>().disposeRoomInfo(kind);  // he may have left it for the next one's room
  if (const auto& room = the<Room>().competeMatchData)            // a cup's next match is played in the same room
    for (const auto& [position, member] : room->membersMap) member->isReady = false;
}

// [match type]
void RoomProxy::onTakenOut(const Value& body) {
  constexpr int joinAgain = 51087;  // a text
  auto type = MatchTypeStatic::getMatchType(body[0].toInt());
  if (!type) return;
  the<Room>().disposeRoomInfo(type->type);
  // Cleared so that a later room packet doesn't choose its screen by the state of the match he has
  // lost.
  the<Room>().matchBasisInfo = nullptr;
  Quick::missMatch();
  // Only the id is kept for the answer, which then asks to join a room of the same match type.
  Quick::AlertYESNO(Quick::getLanguage(joinAgain), {scope_, [this, id = type->id] { sendData(Cmd::JOIN_ROOM, id); }});
}

void RoomProxy::onReward(const Value& body) {
  auto reward = RewardVO::read(body);
  if (reward->hasItems()) the<CurrentMatch>().rewardVO = reward;  // an empty one leaves him what he hasn't taken yet
  // Going from level 4 to 5 sets the flag. An unchanged level leaves it as it was, so a reward
  // without a rise doesn't wipe out an earlier one.
  if (reward->newLevel > reward->oldLevel) the<Manager>().hasLevelUp = true;
}

// He comes back in the middle of a cup: [cup, members, how far it is].
void RoomProxy::onCup(const Value& body) {
  enum Status { cardDraw = 8, bracket = 9 };
  CurrentMatch& match = the<CurrentMatch>();
  const auto& basis = the<Room>().matchBasisInfo;
  if (!match.matchType && basis) match.matchType = MatchTypeStatic::getMatchType(basis->matchTypeId);
  // The cup is filled before either screen opens. A status other than 8 or 9 updates it and opens
  // nothing.
  the<DreamCup>().fill(readCupMembers(body[1]), the<Dynamic>().managerId);
  int status = body[2].toInt();
  if (status == cardDraw) Module::OpenModule("CupMatchCardModule", {{"members", body[1]}});
  if (status == bracket) Module::OpenModule("CupMatchGroupModule");
}
