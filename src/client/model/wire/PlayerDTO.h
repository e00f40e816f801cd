#pragma once
#include "model/wire/Nullable.h"
#include "model/wire/PlayerSkillDTO.h"

// One of the manager's players.
struct PlayerDTO : Record {
  int xmlPlayerId = 0;
  int playerLevel = 0, maxLevel = 10;
  int position = 0;     // the line; the player table knows it as well, and better
  int lockedOrNot = 0;  // 1: the manager owns him. In `PlayerVO` 1 means the opposite.
  int starLevel = 0, stars = 0, experience = 0;
  int addProCount = 0;  // how often the chance of the next star level has been raised
  int playerForce = 0;
  bool isFlashCard = false, isInFormation = false, isInStorage = false;
  Nullable<std::vector<Ref<PlayerSkillDTO>>> playerSkillVOs;
  Fields fields() const override {
    FIELDS(xmlPlayerId, playerLevel, position, maxLevel, isFlashCard, isInFormation, lockedOrNot, starLevel, stars,
           experience, isInStorage, addProCount, playerForce, playerSkillVOs);
  }

  bool isSame(const PlayerDTO& other) const {
    return xmlPlayerId == other.xmlPlayerId && playerLevel == other.playerLevel;
  }
};
