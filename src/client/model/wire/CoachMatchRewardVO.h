/*
 * Carries the state of one coach match reward, along with its number.
 */
#pragma once
#include "base/Record.h"

struct CoachMatchRewardVO : Record {
  int xmlID = 0, currState = 0;
  Fields fields() const override { FIELDS(xmlID, currState); }
};
