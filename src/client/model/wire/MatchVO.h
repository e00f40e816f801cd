#pragma once
#include "base/Record.h"

// A match to play back.
struct MatchVO : Record {
  int64_t id = 0;
  int hostTeamId = 0, guestTeamId = 0;
  Date matchTime;
  int matchType = 0;
  int hostGoals = 0, guestGoals = 0;
  std::string hostRoleName, guestRoleName;
  std::string matchPath;  // of one of its packages
  int playFrame = 0;      // where playback starts; 0 at the first frame
  int startFrame = 0;     // the first frame of the parsed data
  int matchMode = 0;      // `Dynamic::matchMode`
  Fields fields() const override {
    FIELDS(id, hostTeamId, guestTeamId, matchTime, matchType, hostGoals, guestGoals, hostRoleName, guestRoleName,
           matchPath, playFrame, startFrame, matchMode);
  }
};
