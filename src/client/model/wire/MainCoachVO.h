#pragma once
#include "base/Record.h"

// The points with which the manager raises whole lines of his team.
struct MainCoachVO : Record {
  int freeValue = 0;  // not spent yet
  int addForward = 0, addMidfield = 0, addBack = 0, addGoal = 0;
  Fields fields() const override { FIELDS(freeValue, addForward, addMidfield, addBack, addGoal); }
};
