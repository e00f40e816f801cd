#pragma once
#include "model/wire/RankDataVO.h"

struct RankTypeVO : Record {
  int type = 0;
  std::string name, colName;
  Ref<RankDataVO> rankData;  // the board as last received
  Fields fields() const override { FIELDS(type, name, colName, rankData); }
};
