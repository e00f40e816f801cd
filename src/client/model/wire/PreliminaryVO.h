#pragma once
#include "base/Record.h"

struct PreliminaryTeamVO : Record {
  int64_t roleId = 0;
  std::string roleName, headImg;
  int rank = 0, point = 0;
  Fields fields() const override { FIELDS(roleId, roleName, headImg, rank, point); }
};

// The world cup's qualifying.
struct PreliminaryVO : Record {
  std::optional<std::vector<Ref<PreliminaryTeamVO>>> ranks;  // none: as before
  int rankUpdateTime = 0;
  int count = 0;
  int totalCount = 0;  // 0: the manager takes no part
  int myRank = -1, myPoint = 0;
  Fields fields() const override { FIELDS(ranks, rankUpdateTime, count, totalCount, myRank, myPoint); }
};
