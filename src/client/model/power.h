#pragma once
#include "model/PlayerVO.h"

// The strength of eleven players in a formation. Without a stance, `formationId` is the id of a layout.
namespace Quick {
using Players = std::vector<Ref<PlayerVO>>;  // null: an empty place

struct Power {
  int attack = 0, organisation = 0, defence = 0, goalkeeping = 0, speed = 0;
};
Power GetPowerValue(const Players& starters, int formationId, int stanceId = 0, int highDefensive = 0);
int GetTotalPowerValue(const Players& starters, int formationId, int stanceId = 0, int highDefensive = 0,
                       bool myTeam = true);
}  // namespace Quick
