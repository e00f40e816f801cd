#include "module/nation/NationProxy.h"

#include "base/Errors.h"
#include "model/Cmd.h"
#include "model/TeamStatic.h"

std::vector<SocketInterest> NationProxy::listSocketInterests() {
  return {{Cmd::GET_MY_TEAM_LIST, handler<&NationProxy::onUnlocked>(this)},
          {Cmd::UNLOCK_TEAM_FOREVER, handler<&NationProxy::onTaken>(this)},
          {Cmd::GET_TEAM_OTHER_INFO, handler<&NationProxy::onTeamData>(this)}};
}

// Once a login is enough.
void NationProxy::connection(const OpenBody&) {
  if (!isReady) request(Cmd::GET_MY_TEAM_LIST);
}

void NationProxy::onUnlocked(const Value& teamIds) {
  isReady = true;
  if (teamIds.isNull()) return;
  for (const Value& id : teamIds.items()) TeamStatic::getTeamById(id.toInt())->unlockState = 1;
}

void NationProxy::useTeam(int teamId) { request(Cmd::UNLOCK_TEAM_FOREVER, teamId); }

void NationProxy::onTaken(int teamId) {
  if (teamId) sendData(Cmd::GET_TEAM_OTHER_INFO);
}

// Each part goes to those who would have heard it as an answer. The line-up comes last: its strength counts them.
void NationProxy::onTeamData(const Value& data) {
  for (auto [index, command] : {std::pair{0, Cmd::GET_MY_TRAINER_LIST},
                                {1, Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST},
                                {2, Cmd::GET_PLAYER_COMBO_ID_LIST}})
    if (!data[index].isNull()) guarded("nation", [&] { the<GameSocket>().dispatchMsg(command, data[index]); });
  sendData(Cmd::GET_CURR_TEAM_FORMATION_INFO);
}
