#pragma once
#include "base/Record.h"

struct PlayerVO;

// A line of a leaderboard: of managers (types 1 and 2) or of players.
struct RankVO : Record {
  std::string roleName;
  int rankNum = 0;
  std::string rankValue;  // a level, a strength, or the id of a player
  int64_t roleId = 0;
  std::string headImg;
  int rankType = 0, attach = 0, playerDeputyXMLId = 0;
  Fields fields() const override {
    FIELDS(roleName, rankNum, rankValue, roleId, headImg, rankType, attach, playerDeputyXMLId);
  }

  std::pair<std::string, std::string> rankValueStr() const;  // label and value
  std::string attachStr() const;
  bool isPlayer() const { return rankType >= 3; }
  Ref<PlayerVO> player() const;
  int playerQuality() const;
};
