#pragma once

namespace Quick {
// Asks for the players that the manager has of a team, 0 for all of them. The notification "1300" tells that `Squad`
// has them.
void getPlayerByTeam(int teamId);
}  // namespace Quick
