#pragma once
#include "model/AccountData.h"
#include "model/wire/PveSweepVO.h"

// Swept coach matches whose reward hasn't been claimed. While there are any, the main screen leads to them.
struct Sweeps : AccountData {
  std::vector<Ref<PveSweepVO>> pveSweepList;

  void resetAccount() override { pveSweepList.clear(); }
};
