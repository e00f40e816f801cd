#pragma once
#include <deque>

#include "model/PlayerVO.h"

// What the manager is told as soon as he is back on the main screen.
struct News {
  std::string titleOutTimeMsg;  // his title runs out
  int newTitleXmlId = 0;        // he has won one

  // Arrivals that wait for their turn: see quick/arrivals.h.
  std::deque<Value> shengWangUnlockData;  // [team id, player ids…] for each nation, until he has tapped it away
  std::deque<Ref<PlayerVO>> cocahUnlockPlayerData;  // players who have come with his new level, or in another way
  bool isPresenting = false;                        // a player's showcase is open, or on its way
  bool mayArrive = false;                           // the login is over: there are screens for them
};
