/*
 * Holds the line-up being edited and carries it between the room, the server and the tactics
 * board. takeRoom or takeDraft fills it, the view changes it through the MatchLineup base, and
 * SaveFormation or handBack passes it on. Before a match the answer to a save is written into the
 * room's team; during one, answers and substitutions go to OwnLineup, whether or not a view is
 * open.
 */
#include "module/formation/FormationProxy.h"

#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/OwnLineup.h"
#include "model/Room.h"
#include "model/notifications.h"
#include "quick/matchRoad.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

std::vector<SocketInterest> FormationProxy::listSocketInterests() {
  return {{Cmd::UPDATE_PLAYER, handler<&FormationProxy::onSubstitution>(this)},
          {Cmd::REFRESH_LICENSING_PLAYER, noted()},
          {Cmd::FAILED, handler<&FormationProxy::onNoAnswer>(this)},
          {Cmd::SYSTEM_MSG, handler<&FormationProxy::onNoAnswer>(this)},
          {Cmd::SYSTEM_MSG_AUTO_DISAPPEAR, handler<&FormationProxy::onNoAnswer>(this)},
          {Cmd::SYSTEM_MSG_YESORNO, handler<&FormationProxy::onNoAnswer>(this)},
          {Cmd::CMD_COMMAND_REFUSED, handler<&FormationProxy::onNoAnswer>(this)}};
}

std::vector<NotificationInterest> FormationProxy::listNotificationInterests() {
  return {{NativeEvent::MATCH_DATA_SAVE, this, &FormationProxy::onSaved},
          {NativeEvent::UPDATE_MEMBER_STATE, this, &FormationProxy::onMemberState},
          {NativeEvent::UPDATE_ROOM_PEOPLE, this, &FormationProxy::followRoom}};
}

void FormationProxy::onRegister() {
  BaseProxy::onRegister();
  the<GameSocket>().listen("stopHeartBeat", scope_, [this](auto&) { onNoAnswer(); });
}

void FormationProxy::takeRoom() {
  // An open save belongs to the line-up that is now replaced. Kept, its late answer would write
  // the old players into the new team.
  sent_.reset();
  matchData = the<Room>().competeMatchData ? the<Room>().competeMatchData : make<MatchDataVo>();
  team = matchData->matchTeamVO;
  MatchLineup::operator=({team ? *team : MatchTeamVO(), beforeMatch});
}

void FormationProxy::takeDraft() { MatchLineup::operator=(the<OwnLineup>().draft()); }

void FormationProxy::followRoom() {
  const auto& room = the<Room>().competeMatchData;
  // A null matchData means that no room is being edited. The same room is taken again while team
  // is still null, but once there is a team, a repeated notice of that room leaves the unsaved
  // edits alone.
  if (!matchData || !room || !room->matchTeamVO || (room == matchData && team)) return;
  takeRoom();
  Module::SendNotification(ROOM_READ);
}

void FormationProxy::SaveFormation() {
  constexpr double patienceMs = 90000;
  auto body = toSave();
  if (team) body->otherPlayerIds = team->otherPlayerIds;
  // The answer comes later, and onSaved must record what was sent, whatever the edited line-up has
  // become by then.
  sent_ = *this;
  // The countdown doesn't wait for another request to be answered.
  if (!the<LoginInfoCache>().commandMap && sendDataWithSequence(Cmd::SAVE_MATCH_DATA, body))
    Quick::showWaiting(true, "random", patienceMs);
  else
    sendData(Cmd::SAVE_MATCH_DATA, body);
}

void FormationProxy::sendReady() {
  constexpr double afterSaveMs = 50;
  // The view calls this right after SaveFormation, so the delay lets the save go out before the
  // ready message.
  timers().after(afterSaveMs, scope_, [this] { sendData(Cmd::READY_FOR_MATCH); });
  Quick::awaitMatch(Quick::lineupPatienceMs, team ? team->matchBeginPlayTime : NAN);
}

void FormationProxy::handBack() {
  the<OwnLineup>().draft() = *this;
  Module::SendNotification(NativeEvent::UPDATE_MATCHTACTICS_FORMATION);
}

void FormationProxy::onSaved(bool accepted) {
  if (!accepted) Quick::openPrompt("阵容保存失败");
  // Emptied on refusal as well, so a second answer finds nothing to write.
  auto sent = std::exchange(sent_, std::nullopt);
  if (the<Dynamic>().inMatch) return the<OwnLineup>().answer(accepted);
  if (!accepted || !sent || !team) return;
  // team is the object that matchData holds, so a later takeRoom on the same room starts from the
  // saved line-up.
  sent->writeTactics(*team);
  team->mainPlayerVos = sent->mainPlayerIds;
  team->benchPlayerVos = sent->benchPlayerIds;
  team->exchangePlayerVos.clear();
}

// The server may answer a save with the list of who is ready. The opponent's save may bring that list too, so it
// doesn't revive a save that was set aside.
void FormationProxy::onMemberState() {
  if (the<Dynamic>().inMatch && the<OwnLineup>().hasOpenSave()) the<OwnLineup>().answer(true);
}

// The connection has broken, or a message has come, perhaps in place of an answer. Left open, a save would pass for
// made.
void FormationProxy::onNoAnswer() { the<OwnLineup>().setAside(); }

// [comes on, goes off]
void FormationProxy::onSubstitution(const Value& pair) {
  auto on = pair[0].record<MatchPlayerVO>(), off = pair[1].record<MatchPlayerVO>();
  // An incomplete pair, or one that OwnLineup doesn't take, leaves the screens as they are.
  // Otherwise the first notification refills an open editor, and the second is the one that
  // handBack sends too.
  if (!on || !off || !the<OwnLineup>().substitute(on, off, *this)) return;
  Module::SendNotification(SUBSTITUTED);
  Module::SendNotification(NativeEvent::UPDATE_MATCHTACTICS_FORMATION);
}
