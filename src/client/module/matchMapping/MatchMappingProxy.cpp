/*
 * Handles the answer to leaving the room and passes the sides' points on to the view.
 */
#include "module/matchMapping/MatchMappingProxy.h"

#include "model/Cmd.h"
#include "model/Room.h"
#include "model/table/MatchTypeVO.h"
#include "quick/matchRoad.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "utils/texts.h"

std::vector<SocketInterest> MatchMappingProxy::listSocketInterests() {
  return {{Cmd::LEAVE_ROOM, handler<&MatchMappingProxy::onLeft>(this)},
          {Cmd::ELO_POINT_INFO, handler<&MatchMappingProxy::onPoints>(this)},
          {Cmd::GET_MATCH_TEAM_COUNT, noted()},
          {Cmd::SHOW_MATCH_ROBOT, noted()}};
}

void MatchMappingProxy::onLeft(const Value& left) {
  constexpr int leftText = 51046;
  Quick::hideWaiting();
  if (!left.toBool()) {
    const auto& room = the<Room>().competeMatchData;
    // A refusal counts as a lost answer only when no opponent is in the room; with two members it
    // changes nothing, and the wait goes on.
    bool alone = !room || room->membersMap.size() < 2;
    // The server has let him go already, and that answer was lost.
    if (alone && Module::IsOpenModule("MatchMappingModule")) Quick::missMatch();
    return;
  }
  the<Room>().disposeRoomInfo(MatchTypeVO::ALLSTARTS_MATCH);
  // The waiting screen takes its starting time from this record, so it must be gone before the
  // next search.
  the<Room>().matchBasisInfo = nullptr;
  // The main screen opens only from the message's callback, after the room has been cleared.
  Quick::AlertYES(Quick::getLanguage(leftText), {scope_, [] { Module::OpenModule("MainScreenModule"); }});
}

void MatchMappingProxy::onPoints(const Value& sides) { Module::SendNotification(UPDATE_MEMBER_POINT, sides); }
