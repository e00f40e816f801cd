#pragma once
#include "model/wire/PveSweepVO.h"

// Swept coach matches whose reward hasn't been claimed. While there are any, the main screen leads to them. They may
// come before the manager is known, so they are forgotten at the login screen and not with his other data.
struct Sweeps {
  std::vector<Ref<PveSweepVO>> pveSweepList;
};
