#pragma once
#include "base/Record.h"

// A player in training.
struct PlayerTrainerVO : Record {
  int playerXmlId = 0;
  double endTime = 0;  // server time in ms
  Fields fields() const override { FIELDS(playerXmlId, endTime); }
};
