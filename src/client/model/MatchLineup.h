#pragma once
#include "model/EditedLineup.h"
#include "model/wire/MatchTeamVO.h"

// A side's line-up for one match, as a value: copy it, edit the copy, save or drop it. Its entries are the server's
// own, and go back to it unchanged.
struct MatchLineup : EditedLineup {
  using Players = MatchTeamVO::Players;
  Players mainPlayerIds, benchPlayerIds;  // the starters in slot order, and the bench

  MatchLineup() = default;
  MatchLineup(const MatchTeamVO& team, Occasion occasion);

  void setPlayers(Players starters, Players bench);  // `mainPlayers` follows
  // The two change places. False, and no change, when both start here; true also when it has happened already.
  bool substitute(const Ref<MatchPlayerVO>& on, const Ref<MatchPlayerVO>& off);
  // [comes on, goes off] for each difference between an earlier bench and this one, the goalkeepers first.
  std::vector<Players> exchangesSince(const Players& oldBench) const;

  void writeTactics(MatchTeamVO& team) const;  // formation, stance, routine and line
  Ref<MatchTeamVO> toSave() const;             // the body of 1508
};

bool contains(const MatchLineup::Players& players, const MatchPlayerVO& player);
