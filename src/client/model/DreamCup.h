#pragma once
#include "model/AccountData.h"
#include "model/wire/CupMemberDTO.h"

// The dream cup that the manager plays: its brackets have four seats each.
struct DreamCup : AccountData {
  using Members = std::vector<Ref<CupMemberDTO>>;

  int people = 4;    // seats of the whole cup
  Members members;   // of all brackets
  int myGroup = 0;   // his bracket
  Members selected;  // those in it

  void fill(Members all, int64_t roleId);
  void resetAccount() override { *this = DreamCup(); }
};
