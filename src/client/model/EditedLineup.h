#pragma once
#include "model/FormationStatic.h"
#include "model/PlayerVO.h"

// A line-up that is being worked on. Its editor shows it; the tactics screen reads it and sets stance, routine and
// line.
struct EditedLineup {
  int formationId = 0, useStanceId = 0, useAttackStyleId = 0;
  int hightPostion = 1;                    // the defensive line: 1 normal, 2 high
  std::vector<Ref<PlayerVO>> mainPlayers;  // the starters, in the order of the slots

  // Where the eleven stand. A stance that doesn't belong to the formation or suit the routine gives way to one that
  // does. Null when the tables know no such layout.
  Ref<FormationCoordinateVO> settle();
};
