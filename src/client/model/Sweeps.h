#pragma once
#include "model/wire/PveSweepVO.h"

// Swept coach matches whose reward hasn't been claimed. While there are any, the main screen leads to them. The server
// sends them again at each login.
struct Sweeps {
  std::vector<Ref<PveSweepVO>> pveSweepList;
  bool unsettled = false;  // results or a claim may have been lost: until that reward is claimed, no sweep begins
};
