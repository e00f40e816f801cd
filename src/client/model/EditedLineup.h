#pragma once
#include "model/FormationStatic.h"
#include "model/PlayerVO.h"

// A line-up that is being worked on. Its editor shows it; the tactics screen reads it and sets stance, routine and
// line.
struct EditedLineup {
  enum Occasion { standing, beforeMatch, inMatch } occasion = standing;
  int formationId = 0, useStanceId = 0, useAttackStyleId = 0;
  int hightPostion = 1;                    // the defensive line: 1 normal, 2 high
  std::vector<Ref<PlayerVO>> mainPlayers;  // the starters in slot order; null for one that the player table lacks

  Ref<FormationCoordinateVO> layout() const;  // where the eleven stand; null when the tables have no such row
  // The layout, after a stance that doesn't belong to the formation has given way to one that does. Outside a match the
  // stance must also suit the routine, and only the standing line-up changes its routine when none does.
  Ref<FormationCoordinateVO> settle();
  std::vector<int> formationChoice() const;  // all formations, the current one first
};
