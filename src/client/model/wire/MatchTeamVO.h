#pragma once
#include <cmath>

#include "model/wire/MatchPlayerVO.h"
#include "model/wire/MatchSkillVO.h"
#include "model/wire/MatchWareVO.h"

// One side of a match, and the line-up that the client saves for it.
struct MatchTeamVO : Record {
  using Players = std::vector<Ref<MatchPlayerVO>>;

  int matchType = 0;
  double matchBeginPlayTime = NAN;  // server time in ms
  bool playerFormation = false;     // the line-up is settled
  int hostTeamType = 0;
  int formationXmlId = 0, stanceXmlId = 0, routineXmlId = 0;
  int highDefensive = 0;
  int coachId = 0, teamXmlId = 0;
  Nullable<std::string> teamName;
  int64_t roleId = 0;
  Players mainPlayerVos, benchPlayerVos;  // the starters in the order of their slots
  std::vector<int> otherPlayerIds;
  std::vector<Players> exchangePlayerVos;  // pairs: who comes on, who goes off
  Nullable<Players> downPlayerXmlVos;      // taken off; they may not come back
  Nullable<std::vector<Ref<MatchSkillVO>>> matchSkillVOs;
  Nullable<std::vector<Ref<MatchWareVO>>> matchWareVOs;
  int saveType = 0;  // 1 in what the client saves
  bool skipMatch = false;

  bool isCanRefreshPlayer = false;
  int refeshCardCount = 0, rewardPerent = 0, temporaryMatchWareId = 0;
  int firstHalfSkillValue = 0, secondHalfSkillValue = 0;
  Value firstHalfSkillTypes, secondHalfSkillTypes, textures, groupSkillIds = Value::list({});
  int clothes = 0, trousers = 0, gkClothes = 0, gkTrousers = 0;

  Fields fields() const override {
    FIELDS(matchType, matchBeginPlayTime, playerFormation, hostTeamType, formationXmlId, stanceXmlId, highDefensive,
           routineXmlId, isCanRefreshPlayer, refeshCardCount, firstHalfSkillValue, secondHalfSkillValue,
           firstHalfSkillTypes, secondHalfSkillTypes, rewardPerent, coachId, downPlayerXmlVos, teamXmlId, teamName,
           roleId, matchSkillVOs, matchWareVOs, temporaryMatchWareId, clothes, trousers, gkClothes, gkTrousers,
           textures, saveType, skipMatch, mainPlayerVos, benchPlayerVos, otherPlayerIds, exchangePlayerVos,
           groupSkillIds);
  }
};
