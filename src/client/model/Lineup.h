#pragma once
#include <optional>

#include "model/AccountData.h"
#include "model/PlayerVO.h"

// The standing line-up of the manager's national team. No players before the server has told.
struct Lineup : AccountData {
  std::optional<std::vector<Ref<PlayerVO>>> mainPlayers;  // the starters, in slot order; null when unknown
  int formationId = 0, stanceId = 0, highDefensive = 0;
  bool isProposed = false;     // the next answer may be a proposal for an editor that has been left
  bool isUnconfirmed = false;  // not as it was read last: if the server refuses anything now, it is asked again

  void read(const Value& reply);  // [starters, bench, others, formation, seats, stance, high line, routine]
  int getFightStrength() const;

  void resetAccount() override { *this = Lineup(); }
};
