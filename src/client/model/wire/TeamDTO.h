/*
 * Carries a team's unlock state and teamState with the ids of its attack tactics, defense tactics
 * and formation.
 */
#pragma once
#include "base/Record.h"

struct TeamDTO : Record {
  int xmlTeamId = 0;
  int unlockState = 0;  // 1 unlocked
  int xmlAttackTacticsId = 0, xmlDefenseTacticsId = 0, xmlFormationId = 0, teamState = 0;
  Fields fields() const override {
    FIELDS(xmlTeamId, unlockState, xmlAttackTacticsId, xmlDefenseTacticsId, xmlFormationId, teamState);
  }
};
