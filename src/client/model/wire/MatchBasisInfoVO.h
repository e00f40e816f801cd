#pragma once
#include "base/Record.h"

// Where the manager's current match stands.
struct MatchBasisInfoVO : Record {
  static constexpr int NONE = 0, LINEUP = 3, PLAYING = 4;  // states

  int matchId = 0;  // 0: there is none
  int matchTypeId = 0;
  int statusLastTime = 0;  // seconds that the state has lasted
  int matchState = 0;      // 0 none, 1 and 2 matchmaking, 3 line-up, 4 and 5 in play
  bool isViewer = false;
  int viewerType = 0;  // whom a viewer supports: 1 home, otherwise away
  int homeViewerNum = 0, awayViewerNum = 0, maxViewerNum = 0;
  bool skipMatch = false;
  Fields fields() const override {
    FIELDS(matchId, matchTypeId, statusLastTime, matchState, isViewer, viewerType, homeViewerNum, awayViewerNum,
           maxViewerNum, skipMatch);
  }
};
