#pragma once
#include "base/Record.h"

struct AuditionTeamVO : Record {
  int64_t roleId = 0;
  std::string roleName, headImg;
  int rank = 0, teamForce = 0;
  Fields fields() const override { FIELDS(roleId, roleName, headImg, rank, teamForce); }
};

// The ladder of the world cup's audition.
struct AuditionVO : Record {
  std::optional<std::vector<Ref<AuditionTeamVO>>> ranks;  // the best; none: as before
  int rankUpdateTime = 0;                                 // tells the server which ranks we have
  std::vector<Ref<AuditionTeamVO>> teams;                 // whom the manager may challenge
  int count = 0, totalCount = 0;                          // challenges used, and allowed
  double timer = 0;                                       // ms left in the season
  int buyNum = 0;                                         // challenges that one purchase adds
  int fee = 0;                                            // its price in diamonds; negative: can't
  Fields fields() const override { FIELDS(ranks, rankUpdateTime, teams, count, totalCount, timer, buyNum, fee); }
};
