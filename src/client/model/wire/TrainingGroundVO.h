/*
 * Carries groundLevel and positionNum of a training ground, zero by default.
 */
#pragma once
#include "base/Record.h"

struct TrainingGroundVO : Record {
  int groundLevel = 0, positionNum = 0;
  Fields fields() const override { FIELDS(groundLevel, positionNum); }
};
