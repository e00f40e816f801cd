#pragma once

class SocketActor;

namespace Quick {
// Asks for the players that the manager has of a team, 0 for all of them. `NativeEvent::TEAM_PLAYERS` tells that
// `Squad` has them.
void getPlayerByTeam(SocketActor& sender, int teamId);
// A player joins the manager's team, who has met one of his conditions: see `UnlockCondition`.
void unlockPlayer(int playerId, int condition);
}  // namespace Quick
