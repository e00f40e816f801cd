#pragma once
#include <set>

#include "base/Value.h"
#include "model/AccountData.h"

// What the manager's friends, and those who may become some, want him to know.
struct FriendNews : AccountData {
  std::set<int64_t> haveWritten;  // friends, by role id, whose latest messages he hasn't seen
  Value addFriendData;            // [role id, text]: whom he may befriend after his match; null when there is nobody

  void resetAccount() override { *this = FriendNews(); }
};
