#pragma once
#include "base/Value.h"
#include "model/AccountData.h"

// What those who may become the manager's friends want him to know.
struct FriendNews : AccountData {
  Value addFriendData;  // [role id, text]: whom he may befriend after his match; null when there is nobody

  void resetAccount() override { *this = FriendNews(); }
};
