#pragma once
#include "model/TeamVO.h"
#include "model/table/ExperienceUpInfo.h"
#include "model/table/GrassLevelUpInfo.h"
#include "model/table/TeamAchievementInfo.h"

namespace TeamStatic {
Ref<TeamVO> getTeamById(int id);       // the world for 0 and for whom nobody knows
std::vector<Ref<TeamVO>> showTeams();  // those in the list of nations

inline const std::vector<Ref<TeamAchievementInfo>>& teamAchieveInfoVec() { return rows<TeamAchievementInfo>(); }
inline Ref<TeamAchievementInfo> getTeamAchieveInfoById(int id) {
  return firstOf(teamAchieveInfoVec(), [id](const TeamAchievementInfo& row) { return row.id == id; });
}

// The training ground. Its tables have a row a level; what lies outside is all zero.
Ref<GrassLevelUpInfo> getGrassLevelUpInfoByLevel(int level);
int getGrassMaxLevel();
Ref<ExperienceUpInfo> getExperienceUpInfoByGroundLevel(int level);
int getTrainPositionNumPriceByNum(int number);  // of the n-th training position, in diamonds; 0: there is none to buy
// One training on a ground of that level: the experience that it brings, and what it costs.
int trainingExperience(int groundLevel);
int trainingGold(int groundLevel);
int trainingDiamonds(int groundLevel, int number);  // the n-th of a day
}  // namespace TeamStatic
