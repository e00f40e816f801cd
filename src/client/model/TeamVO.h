#pragma once
#include <array>

#include "model/table/Table.h"

// Ids of players by their line: 1 goalkeepers, 2 backs, 3 midfielders, 4 forwards.
using PlayerLines = std::array<std::vector<int>, 5>;

// A national team. All share the one object of its table row, which also holds what the account has of the team.
struct TeamVO : Record {
  static constexpr TableForm table{"teamInfo", "team", Form::lenient};
  int id = 0;  // 0: the world, which is all nations together
  std::string name;
  int type = 0;  // 2: in the list of nations
  std::string emblem;
  int order = 0;  // in that list
  int defaultFormationXmlId = 0, defaultStanceXmlId = 0, defaultRoutineXmlId = 0, defaultHighDefensive = 0;
  int warType = 0;  // the weather in which it plays best
  int homeClothes = 0, homeTrousers = 0, gkHomeClothes = 0, gkHomeTrousers = 0;
  int awayClothes = 0, awayTrousers = 0, gkAwayClothes = 0, gkAwayTrousers = 0;
  std::string description;  // of a text

  std::string attackTactics, defenseTactics, unlockType, mainPlayers, benchPlayers, otherPlayers;
  std::string history, feature, adeptFormation, moraleAddText;
  int onFieldNum = 0, substituteNum = 0, minNum = 0, maxNum = 0;
  int teamAddition = 0, moraleBasic = 0, moraleLimit = 0, moraleAdd = 0;
  std::string firstHalfSkillType, secondHalfSkillType, firstHalfSkillValueStr, secondHalfSkillValueStr;
  int firstHalfSkillValueMin = 0, firstHalfSkillValueMax = 0, firstHalfSkillValue = 0;
  int secondHalfSkillValueMin = 0, secondHalfSkillValueMax = 0, secondHalfSkillValue = 0;
  Fields fields() const override;

  int unlockState = 0;  // 1: the manager has unlocked it
  int newRecruitPlayerCount = 0;
  PlayerLines playerIds;              // the nation's players and those recruited for it; the world's: all that he has
  PlayerLines playerIdsWithoutFired;  // those that he has

  void addPlayer(int line, int playerId);  // one of the nation's
  void resetAccount();

 private:
  PlayerLines nation_;
};
