#pragma once
#include <map>
#include <set>

#include "model/AccountData.h"
#include "model/table/PlayerBuffInfo.h"

// What the server says about the manager's players as a group.
struct Squad : AccountData {
  std::set<int> achievements;                // of the team, reached
  std::vector<int> combos;                   // in effect; one that is listed twice counts twice
  std::map<int, Ref<PlayerBuffInfo>> buffs;  // by player

  int achievementBonus(int attribute) const;
  int comboBonus(int attribute, int comboId) const;
  void setBuffs(const std::vector<int>& buffIds);  // and marks the players

  void resetAccount() override { *this = Squad(); }
};
