#pragma once
#include "model/wire/CoachMatchVO.h"

// A league on the road of coach matches.
struct LeagueVO : Record {
  int leagueId = 0, currTaskId = 0;
  int currState = 0;  // 1: its cup can be claimed
  std::vector<Ref<CoachMatchVO>> coachMatchVOs;
  int totalStar = 0;
  int type = 0;  // the number of its map, 1 to 21
  Fields fields() const override { FIELDS(leagueId, currTaskId, currState, coachMatchVOs, totalStar, type); }
};
