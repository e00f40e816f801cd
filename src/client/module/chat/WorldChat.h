#pragma once
#include "model/AccountData.h"
#include "model/wire/ChatVO.h"

// What has been said to all managers lately, and how much this one may still say for free.
struct WorldChat : AccountData {
  Ref<std::vector<Ref<ChatVO>>> lines = make<std::vector<Ref<ChatVO>>>();  // the latest last
  bool hasNew = false;                                                     // not the manager's own
  int freeToday = 0, freeLeft = 0;

  void resetAccount() override { *this = WorldChat(); }
};
