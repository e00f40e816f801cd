#pragma once
#include "base/Record.h"

// A manager in the ranking of the all-star matches.
struct StarWarRankVO : Record {
  int64_t roleId = 0;
  std::string roleName, headImg;
  int roleLevel = 0, titleXmlId = 0;
  int rankNum = 0, eloPoint = 0;
  int winRate = 0;                        // per cent
  int maxWinCount = 0, currWinCount = 0;  // wins in a row
  int win = 0, draw = 0, lose = 0;
  int lastFlowerDate = 0;
  Fields fields() const override {
    FIELDS(roleId, roleName, roleLevel, titleXmlId, headImg, rankNum, eloPoint, winRate, maxWinCount, currWinCount, win,
           draw, lose, lastFlowerDate);
  }
};
