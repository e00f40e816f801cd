#include "quick/squad.h"

#include "model/Cmd.h"
#include "model/Squad.h"
#include "runtime/SocketActor.h"

void Quick::getPlayerByTeam(SocketActor& sender, int teamId) {
  if (!sender.request(Cmd::GET_MY_PLAYER_BY_TEAM, teamId)) return;
  the<Squad>().team = teamId;
}

// It names no sender: the dialog that asks closes at the tap, and would take a held request with it.
void Quick::unlockPlayer(int playerId, int condition) {
  if (!the<GameSocket>().request(Cmd::UNLOCK_NATION_PLAYER, Value::list({playerId, condition}))) return;
  the<Squad>().unlocking = playerId;
}
