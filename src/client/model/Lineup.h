#pragma once
#include <optional>

#include "model/AccountData.h"
#include "model/PlayerVO.h"

// The standing line-up of the manager's national team. No players before the server has told.
struct Lineup : AccountData {
  std::optional<std::vector<Ref<PlayerVO>>> mainPlayers;  // the starters, in slot order; null when unknown
  int formationId = 0, stanceId = 0, highDefensive = 0;

  void read(const Value& reply);  // [starters, bench, others, formation, seats, stance, high line, routine]
  int getFightStrength() const;

  void resetAccount() override { *this = Lineup(); }
};
