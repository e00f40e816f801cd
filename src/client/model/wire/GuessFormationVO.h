#pragma once
#include "base/Record.h"

// Both line-ups of a league match.
struct GuessFormationVO : Record {
  int weather = 0;
  int homeTeamId = 0, guestTeamId = 0;
  std::vector<int> homePlayerIds, guestPlayerIds;  // in the order of the formation's slots
  int homeFormatioId = 0, guestFormatioId = 0;
  Fields fields() const override {
    FIELDS(weather, homeTeamId, guestTeamId, homePlayerIds, guestPlayerIds, homeFormatioId, guestFormatioId);
  }
};
