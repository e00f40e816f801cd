/*
 * Reads the server's line-up into the shared players and this record.
 */
#include "model/Lineup.h"

#include "model/PlayerStatic.h"
#include "model/power.h"

void Lineup::read(const Value& reply) {
  isUnconfirmed = false;
  mainPlayers.emplace();
  for (size_t group = 0; group < 3; group++)
    for (const Value& record : reply[group].items()) {
      auto player = record.record<PlayerDTO>();
      auto shared = player ? PlayerStatic::updatePlayerVoByDto(*player) : nullptr;
      // Bench and others are only brought up to date; an unreadable starter stays as null, so that
      // the slots keep their order.
      if (group == 0) mainPlayers->push_back(shared);
    }
  // Without a list of starters, the old tactics stay.
  if (!reply[0].is<Ref<List>>()) return;
  formationId = reply[3].toInt();
  stanceId = reply[5].toInt();
  highDefensive = reply[6].toInt();
}

int Lineup::getFightStrength() const {
  return mainPlayers ? Quick::GetTotalPowerValue(*mainPlayers, formationId, stanceId, highDefensive) : 0;
}
