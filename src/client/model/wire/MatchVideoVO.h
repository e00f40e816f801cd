#pragma once
#include "base/Record.h"

// The way into a match that others play.
struct MatchVideoVO : Record {
  int64_t matchId = 0;
  std::string matchUrl;
  double startTime = 0;  // seconds since kick-off
  bool live = false;
  Fields fields() const override { FIELDS(matchId, matchUrl, startTime, live); }
};
