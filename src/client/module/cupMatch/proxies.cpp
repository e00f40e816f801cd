#include "module/cupMatch/proxies.h"

#include "model/Cmd.h"
#include "model/CurrentMatch.h"
#include "model/Dynamic.h"
#include "model/Room.h"
#include "quick/Barrage.h"
#include "quick/waiting.h"
#include "runtime/ModuleManager.h"
#include "utils/Defined.h"

std::vector<SocketInterest> CupMatchRoomProxy::listSocketInterests() {
  return {{Cmd::CUP_SIGN_UP, handler<&CupMatchRoomProxy::onSignedUp>(this)},
          {Cmd::CUP_EXIT, handler<&CupMatchRoomProxy::onExited>(this)},
          {Cmd::CUP_GET_WAIT_MEMEBER_LIST, handler<&CupMatchRoomProxy::onMembers>(this)},
          {Cmd::CUP_MEMEBER_JOIN_ROOM, handler<&CupMatchRoomProxy::onJoined>(this)},
          {Cmd::CUP_MEMEBER_LEAVE_ROOM, handler<&CupMatchRoomProxy::onLeft>(this)},
          {Cmd::CUP_IN_DRAW_POSITION, handler<&CupMatchRoomProxy::onDraw>(this)},
          {Cmd::CUP_ROOM_TALK_TO_CLIENT, handler<&CupMatchRoomProxy::onTalk>(this)}};
}

// Who is still here after that has had no answer or a refusal. The draw finds him on any screen.
void CupMatchRoomProxy::exitRoom() {
  if (std::exchange(hasAsked_, true)) return Module::OpenModule("MainScreenModule");
  fetch(Cmd::CUP_EXIT, matchTypeId_);  // his sign-up may be unanswered
}

// For the last to sign up, the draw may begin before this answer.
void CupMatchRoomProxy::onSignedUp(const Value& matchTypeId) {
  matchTypeId_ = matchTypeId.toInt();
  hasAsked_ = false;
  if (!the<DreamCup>().isDrawn) Module::OpenModule("CupMatchRoomModule");
}

void CupMatchRoomProxy::onExited() {
  forgetRoom();
  if (!Module::IsOpenModule("CupMatchRoomModule")) return;  // late: he has gone on, perhaps to a line-up
  const auto& type = the<CurrentMatch>().matchType;
  if (!type) return Module::OpenModule("MainScreenModule");
  Module::OpenModule("CupMatchSignUpModule", {{"matchInfo", type}});
}

// [match type, member…]
void CupMatchRoomProxy::onMembers(const Value& body) {
  constexpr double longestWaitMs = 180'000;
  Quick::hideWaiting();
  if (!body.size() || the<DreamCup>().isDrawn) return;
  matchTypeId_ = body[0].toInt();
  hasAsked_ = false;
  reachTime = the<Defined>().serverTime + longestWaitMs;
  room = CupRoom(readCupMembers(body), the<Dynamic>().managerId);
  Module::SendNotification(MEMBER_LIST);
  Module::OpenModule("CupMatchRoomModule");
}

void CupMatchRoomProxy::onJoined(const Value& member) {
  if (auto slot = room.join(member.record<CupMemberDTO>())) Module::SendNotification(JOINED, *slot);
}

void CupMatchRoomProxy::onLeft(const Value& roleId) {
  if (auto slot = room.leave(roleId.toInt64())) Module::SendNotification(LEFT, *slot);
}

void CupMatchRoomProxy::onDraw(const Value& members) {
  forgetRoom();
  the<DreamCup>().isDrawn = true;
  the<DreamCup>().forgetScore();
  the<DreamCup>().fill(readCupMembers(members), the<Dynamic>().managerId);
  Module::OpenModule("CupMatchCardModule", {{"members", members}});
}

void CupMatchRoomProxy::onTalk(const Value& line) { the<Barrage>().add(line); }

// The next room's screen may be built before its members are known.
void CupMatchRoomProxy::forgetRoom() {
  room = {};
  reachTime.reset();
  hasAsked_ = false;
}

std::vector<SocketInterest> CupMatchCardProxy::listSocketInterests() {
  return {{Cmd::CUP_UPDATE_DRAW_POSITION, handler<&CupMatchCardProxy::onTurned>(this)}};
}

void CupMatchCardProxy::connection(const OpenBody& body) {
  if (!Module::GetMediator("CupMatchCardModule")) draw = {.undrawn = readCupMembers(body["members"])};
}

// [card, role id]
void CupMatchCardProxy::onTurned(const Value& body) {
  if (draw.turn(body[0].toInt(), body[1].toInt64())) Module::SendNotification(CARD_TURNED);
}

std::vector<SocketInterest> CupMatchGroupProxy::listSocketInterests() {
  return {{Cmd::CUP_UPDATE_GOALS, handler<&CupMatchGroupProxy::onGoals>(this)}};
}

void CupMatchGroupProxy::connection(const OpenBody&) {
  constexpr double untilSemiFinalsMs = 9000;
  DreamCup& cup = the<DreamCup>();
  if (!cup.nextMatchAt && !cup.result().fResult) cup.nextMatchAt = the<Defined>().serverTime + untilSemiFinalsMs;
}

void CupMatchGroupProxy::onGoals(const Value& body) {
  auto isAnyOpen = [](std::initializer_list<ModuleName> modules) {
    return std::ranges::any_of(modules, &Module::IsOpenModule);
  };
  if (isAnyOpen({"CupMatchRoomModule", "CupMatchCardModule"})) return;  // his last cup's: the next has none yet
  const auto& room = the<Room>().competeMatchData;
  auto next = room && room->matchTeamVO ? MatchTypeStatic::getMatchType(room->matchTeamVO->matchType) : nullptr;
  bool isCups = next && MatchTypeVO::isCup(next->type);
  DreamCup& cup = the<DreamCup>();
  const int nextRound = cup.result().nextRound();
  cup.setScore(CupScore::read(body));
  bool decidesHis = isCups && cup.result().rounds == nextRound;  // the last cup's final may be told in this line-up
  Module::SendNotification(GOALS);
  if (!cup.result().fResult || the<Dynamic>().inMatch) return;
  bool isInLineup = isAnyOpen({"MatchMappingModule", "FormationModule", "FormationAnimationModule"});
  if (decidesHis && !Module::GetMediator("FormationModule"))  // it may still load
    isInLineup |= the<ModuleManager>().cancel("FormationModule");
  if (isInLineup ? !decidesHis : Module::GetView("CupMatchGroupModule") != nullptr) return;
  // What a login during the line-up was told of it: with that, his next search would open an empty line-up.
  if (isInLineup) the<Room>().matchBasisInfo = nullptr;
  // The line-up's save may get no answer any more.
  if (auto& open = the<LoginInfoCache>().commandMap; open && open->commandId == Cmd::SAVE_MATCH_DATA) {
    open = nullptr;
    Quick::hideWaiting();
  }
  Module::OpenModule("CupMatchGroupModule");
}
