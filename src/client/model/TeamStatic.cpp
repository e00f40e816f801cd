/*
 * Looks up teams and the training ground's levels, and works out what a training brings and costs.
 * Look-ups that fail give the world or a blank row instead of null, so the formulas need no checks
 * and come to 0 outside the tables.
 */
#include "model/TeamStatic.h"

#include <cmath>

#include "model/table/DiamondUpInfo.h"
#include "model/table/TeamUnlockConfig.h"
#include "model/table/TrainingNumberInfo.h"
#include "utils/texts.h"

namespace {
struct World : AccountData {
  // Isn't a row of the team table, so it is kept here and reset with the account.
  Ref<TeamVO> team = make<TeamVO>();
  World() {
    team->name = Quick::getLanguage(3007);
    team->emblem = "WWD_cflag";
  }
  void resetAccount() override { team->resetAccount(); }
};

template <class Row>
Ref<Row> rowOfLevel(int level) {
  // Relies on the rows being in order of level from 1: level 1 is at index 0.
  auto& all = rows<Row>();
  return level >= 1 && level <= static_cast<int>(all.size()) ? all[level - 1] : make<Row>();
}
}  // namespace

Ref<TeamVO> TeamStatic::getTeamById(int id) {
  auto team = id ? rowBy<&TeamVO::id>(id) : nullptr;
  return team ? team : the<World>().team;
}

std::vector<Ref<TeamVO>> TeamStatic::showTeams() { return rowsBy<&TeamVO::type>(2); }

Ref<GrassLevelUpInfo> TeamStatic::getGrassLevelUpInfoByLevel(int level) { return rowOfLevel<GrassLevelUpInfo>(level); }

int TeamStatic::getGrassMaxLevel() {
  auto& all = rows<GrassLevelUpInfo>();
  return all.empty() ? 0 : all.back()->level;
}

Ref<ExperienceUpInfo> TeamStatic::getExperienceUpInfoByGroundLevel(int level) {
  return rowOfLevel<ExperienceUpInfo>(level);
}

// The first row is for the position whose number is the count of rows: so many are free.
int TeamStatic::getTrainPositionNumPriceByNum(int number) {
  auto& all = rows<TrainingNumberInfo>();
  // With 5 rows, number 5 takes the first row and 9 the last; 4 and 10 give 0.
  int index = number - static_cast<int>(all.size());
  return index >= 0 && index < static_cast<int>(all.size()) ? all[index]->needDiamond : 0;
}

int TeamStatic::trainingExperience(int groundLevel) {
  // Rounded up: level 5 with a time of 7 gives 3.2 * 7 = 22.4, so 23.
  return static_cast<int>(
      std::ceil((3 + 2 * groundLevel / 50.0) * getExperienceUpInfoByGroundLevel(groundLevel)->time));
}

int TeamStatic::trainingGold(int groundLevel) {
  // Cut, not rounded up: level 5 with a time of 7 gives 7.5 * 7 = 52.5, so 52.
  return static_cast<int>((5 + 5 * groundLevel * 0.1) * getExperienceUpInfoByGroundLevel(groundLevel)->time);
}

int TeamStatic::trainingDiamonds(int groundLevel, int number) {
  return static_cast<int>(getExperienceUpInfoByGroundLevel(groundLevel)->time / 5 *
                          DiamondUpInfoManager::getCostDiamondByUseTimes(number));
}
