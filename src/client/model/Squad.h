#pragma once
#include <map>
#include <set>

#include "model/AccountData.h"
#include "model/PlayerVO.h"
#include "model/table/PlayerBuffInfo.h"
#include "model/wire/PlayerDTO.h"
#include "model/wire/RecruitPlayerDTO.h"

// The manager's players, and what the server says about them as a group.
struct Squad : AccountData {
  int team = 0;                        // the one that was asked for last; 0 is the world, which has all that he owns
  std::vector<Ref<PlayerVO>> players;  // of that team, in the server's order
  std::vector<Ref<PlayerVO>> reserve;  // those who rest
  int unlocking = 0;                   // the player whom the server was asked to give him

  std::set<int> achievements;                // of the team, reached
  std::vector<int> combos;                   // in effect; one that is listed twice counts twice
  std::map<int, Ref<PlayerBuffInfo>> buffs;  // by player

  // The records also go onto the shared players, whose ids are filed in their `TeamVO`.
  void setPlayers(const std::vector<Ref<PlayerDTO>>& records);
  void setReserve(const std::vector<Ref<PlayerDTO>>& records);
  // One has changed sides. Where he has come to, he is listed when the server is asked again. Null: nobody knows him.
  Ref<PlayerVO> moveToReserve(const PlayerDTO& record);
  Ref<PlayerVO> moveFromReserve(const PlayerDTO& record);
  void dismiss(int playerId);

  // Who has come since the login, until the manager has looked at him. His team counts them.
  std::set<int> newcomers;
  Ref<PlayerVO> obtain(const RecruitPlayerDTO& record);  // he is recruited, won or exchanged; null: nobody knows him
  Ref<PlayerVO> markNew(int playerId);
  Ref<PlayerVO> markSeen(int playerId);

  int achievementBonus(int attribute) const;
  int comboBonus(int attribute, int comboId) const;
  void setBuffs(const std::vector<int>& buffIds);

  void resetAccount() override { *this = Squad(); }
};
