#pragma once
#include "base/Record.h"

// A match of the finals.
struct WorldCupGroupVO : Record {
  int id = 0;
  int64_t homeId = 0, guestId = 0;  // managers
  int homeGoal = 0, guestGoal = 0, group = 0;
  Fields fields() const override { FIELDS(id, homeId, guestId, homeGoal, guestGoal, group); }

  int64_t winTeamId() const { return homeGoal > guestGoal ? homeId : homeGoal == guestGoal ? 0 : guestId; }
  // The result as that side sees it.
  std::string vsTf(int64_t roleId) const {
    if (homeGoal == guestGoal) return "?:?";
    std::string home = std::to_string(homeGoal), guest = std::to_string(guestGoal);
    return roleId == homeId ? home + ":" + guest : guest + ":" + home;
  }
};
