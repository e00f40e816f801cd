#pragma once
#include "model/Attributes.h"
#include "model/table/Table.h"

// All that a player of a quality has gained at a level.
struct PlayerLevelUpInfo : Attributes {
  static constexpr TableForm table{"playerLevelUpInfo", "playerLevelUp", Form::fixed};
  int id = 0;
  int type = 0;  // the quality
  int playerLevel = 0;
  int experienceUp = 0;  // the experience with which the level is complete
  int experience = 0, money = 0, count = 0;
  Fields fields() const override {
    FIELDS(id, type, playerLevel, experienceUp, experience, shoot, heading, dribbling, pass, steals, intercept, save,
           aerial, money, count);
  }
};
