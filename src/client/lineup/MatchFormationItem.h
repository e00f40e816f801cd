#pragma once
#include "layout/nodes.h"
#include "model/table/FormationCoordinateVO.h"
#include "model/wire/PlayerDTO.h"

// A line-up to look at: its players come in line after line, the forwards first.
class MatchFormationItem {
 public:
  struct Member {
    int playerId = 0;
    int level = 0;          // 0: as the table has him
    Ref<PlayerDTO> record;  // of somebody else's player, if it is known
  };
  // A layout's field, 1020 wide and 1575 long, lies on the sprite at `origin`, made smaller by `unit`.
  MatchFormationItem(Container& board, Point origin, Point unit);

  // The members stand in the order of the slots. Without a layout everything stays as it was.
  void updateData(const std::vector<Member>& members, const Ref<FormationCoordinateVO>& layout, bool myTeam = false);
  double startTweens();  // once for each filling; the seconds until the last row has had its turn

 private:
  const Ref<Container> place_;
  const Point unit_;
  std::vector<std::vector<Ref<Node>>> rows_;  // still to come
};
