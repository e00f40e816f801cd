/*
 * Turns both line-ups into board points and pulls back forwards who would stand offside. Depth is
 * measured along the team's own attack, so one comparison serves both sides.
 */
#include "match/models/boardLayout.h"

#include <algorithm>

namespace match {
namespace {
BoardPoints pointsOfLayout(const BoardShape& team) {
  constexpr double halfLength = 787.5, halfWidth = 510, setBack = 10;
  int forward = team.left ? 1 : -1;
  BoardPoints points;
  for (const Position& place : team.layout)
    if (points.size() < teamSize)
      points.push_back({forward * static_cast<int>(halfLength - place.y - setBack),
                        forward * static_cast<int>(halfWidth - place.x)});
  return points;
}

int playersOfLine(char digit) { return digit >= '0' && digit <= '9' ? digit - '0' : 0; }
}  // namespace

BoardPoints layOutTeam(const BoardShape& team, const BoardShape& opponent) {
  constexpr int onside = 40;
  // Multiplying by this sign makes a larger number mean nearer the opponent's goal, whichever way
  // the team attacks.
  int forward = team.left ? 1 : -1;
  auto farthest = [forward](const BoardPoints& points, int first, int last) {
    int reach = 0;  // the halfway line
    for (int slot = first; slot <= last && slot < std::ssize(points); slot++)
      reach = std::max(reach, forward * points[slot].x);
    return reach;
  };
  BoardPoints points = pointsOfLayout(team);
  int firstForward = teamSize - (team.formation.empty() ? 0 : playersOfLine(team.formation.back()));
  int lastBack = opponent.formation.empty() ? 0 : playersOfLine(opponent.formation.front());
  // "4-4-2" gives forwards in slots 9 and 10. With the foremost at 500 and the last back at 450,
  // beyond is 50 and each forward moves back 90, to 410.
  int beyond = farthest(points, firstForward, teamSize - 1) - farthest(pointsOfLayout(opponent), 1, lastBack);
  if (beyond > 0)
    for (int slot = firstForward; slot < std::ssize(points); slot++) points[slot].x -= forward * (beyond + onside);
  return points;
}
}  // namespace match
