#pragma once
#include "base/Record.h"

// A player who has just been recruited. One whom the manager had already comes as cards.
struct RecruitPlayerDTO : Record {
  int xmlPlayerId = 0;
  int playerLevel = 0, oldPlayerLevel = 0;
  int convertCardNum = 0;
  int maxLevel = 10, oldMaxLevel = 10;
  int starLevel = 0, oldStarLevel = 0;
  bool isFlashCard = false;
  Fields fields() const override {
    FIELDS(xmlPlayerId, playerLevel, oldPlayerLevel, convertCardNum, maxLevel, oldMaxLevel, isFlashCard, oldStarLevel,
           starLevel);
  }
};
