/*
 * Names the fields that a team has from its table and manages the player ids that change with the
 * account. What the account adds to a team is left out of `fields`.
 */
#include "model/TeamVO.h"

Fields TeamVO::fields() const {
  FIELDS(id, name, type, emblem, order, defaultFormationXmlId, defaultStanceXmlId, defaultRoutineXmlId,
         defaultHighDefensive, warType, homeClothes, homeTrousers, gkHomeClothes, gkHomeTrousers, awayClothes,
         awayTrousers, gkAwayClothes, gkAwayTrousers, description, attackTactics, defenseTactics, unlockType,
         mainPlayers, benchPlayers, otherPlayers, history, feature, adeptFormation, moraleAddText, onFieldNum,
         substituteNum, minNum, maxNum, teamAddition, moraleBasic, moraleLimit, moraleAdd, firstHalfSkillType,
         secondHalfSkillType, firstHalfSkillValueStr, secondHalfSkillValueStr, firstHalfSkillValueMin,
         firstHalfSkillValueMax, firstHalfSkillValue, secondHalfSkillValueMin, secondHalfSkillValueMax,
         secondHalfSkillValue);
}

void TeamVO::addPlayer(int line, int playerId) {
  // Kept twice, as recruits join `playerIds` alone and a reset must find the nation's own list
  // unchanged. A line outside 0 to 4 throws.
  nation_.at(line).push_back(playerId);
  playerIds.at(line).push_back(playerId);
}

void TeamVO::resetAccount() {
  unlockState = newRecruitPlayerCount = 0;
  playerIds = nation_;
  playerIdsWithoutFired = {};
}
