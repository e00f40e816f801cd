#pragma once
#include "base/Record.h"

// An opponent on the road of coach matches.
struct CoachMatchVO : Record {
  int pveTeamId = 0;
  int type = 0;       // the number of its league's map, 1 to 21
  bool lock = false;  // true: it may be played
  bool elite = false;
  int starValue = 0;  // 0 not beaten yet
  int todayMatchCount = 0;
  int typeStarNum = 0;
  std::string stateStr;
  Fields fields() const override {
    FIELDS(pveTeamId, type, lock, elite, starValue, todayMatchCount, typeStarNum, stateStr);
  }
};
