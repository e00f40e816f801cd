#pragma once
#include "base/Record.h"

// A visit of the fans: a message, a quiz or a match.
struct PlayerFanVO : Record {
  double leftFreshTime = 0;  // seconds until the next visit
  int gameType = 0;          // 0 a message, 1 a quiz, otherwise a match
  std::string gameData;      // the message, or the ids of the questions separated by ";"
  int currState = 0;  // quiz: 0 not begun, 1 under way, otherwise done; match: 0 not played, 2 lost, otherwise won
  int currQuestionIndex = 0;
  double currQuestionSTime = 0;
  int questionLeftTime = 0;  // seconds
  Fields fields() const override {
    FIELDS(leftFreshTime, gameType, gameData, currState, currQuestionIndex, currQuestionSTime, questionLeftTime);
  }
};
