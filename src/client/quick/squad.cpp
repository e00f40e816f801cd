#include "quick/squad.h"

#include "model/Cmd.h"
#include "model/Squad.h"
#include "quick/waiting.h"
#include "socket/GameSocket.h"

void Quick::getPlayerByTeam(int teamId) {
  if (!the<GameSocket>().sendDataWithSequence(Cmd::GET_MY_PLAYER_BY_TEAM, teamId)) return;
  the<Squad>().team = teamId;
  showWaiting();
}

void Quick::unlockPlayer(int playerId, int condition) {
  if (!the<GameSocket>().sendDataWithSequence(Cmd::UNLOCK_NATION_PLAYER, Value::list({playerId, condition}))) return;
  the<Squad>().unlocking = playerId;
  showWaiting();
}
