#pragma once
#include "model/PlayerVO.h"

// What the manager is told as soon as he is back on the main screen.
struct News {
  std::string titleOutTimeMsg;                       // his title runs out
  int newTitleXmlId = 0;                             // he has won one
  Value shengWangUnlockData;                         // nations that he can manage now, until he has seen them all
  std::vector<Ref<PlayerVO>> cocahUnlockPlayerData;  // players who have come with his new level
};
