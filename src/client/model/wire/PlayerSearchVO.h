#pragma once
#include "base/Record.h"

struct PlayerSearchVO : Record {
  int searchPoint = 0, todayDiamondSCount = 0;
  int lastPlayerXmlId1 = 0, lastPlayerXmlId2 = 0,
      lastPlayerXmlId3 = 0;       // whom the last search found; 0 once he is taken
  double nextFreeSearchTime = 0;  // server time in ms
  int talkPositionNum = 0;
  int nextDiamondSNeed = 0;  // 0: no search for diamonds is left today
  Fields fields() const override {
    FIELDS(searchPoint, todayDiamondSCount, lastPlayerXmlId1, lastPlayerXmlId2, lastPlayerXmlId3, nextFreeSearchTime,
           talkPositionNum, nextDiamondSNeed);
  }
};
