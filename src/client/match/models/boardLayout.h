#pragma once
#include "model/table/FormationCoordinateVO.h"

// Where two line-ups stand on the tactics board, which is the pitch within its lines: 1575 by 1020.
namespace match {
constexpr int teamSize = 11;

struct BoardPoint {  // in the scene's space
  int x = 0, z = 0;
  bool operator==(const BoardPoint&) const = default;
};
using BoardPoints = std::vector<BoardPoint>;  // in slot order; fewer than eleven where a layout lacks some

struct BoardShape {
  std::vector<Position> layout;
  std::string formation;  // "4-4-2": its first digit counts the backs, its last the forwards
  bool left = true;       // it attacks toward +x
};

// Forwards who would be offside stand 40 short of the opponent's last back.
BoardPoints layOutTeam(const BoardShape& team, const BoardShape& opponent);
}  // namespace match
