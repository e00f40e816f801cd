#pragma once
#include "model/wire/RankVO.h"

// One leaderboard.
struct RankDataVO : Record {
  int rankType = 0;
  Ref<RankVO> roleRank;  // the manager's own line
  std::vector<Ref<RankVO>> ranks;
  int updateHour = 0;  // tells the server which board we have
  Fields fields() const override { FIELDS(rankType, roleRank, ranks, updateHour); }
};
