#pragma once
#include "base/Slots.h"

// What belongs to the account that is logged in: the manager, his squad, his bag, … A feature's proxy fills such an
// object from the server, and everyone reads it.
//
//   struct Squad : AccountData {
//     std::vector<int> effectiveCombos;
//     void resetAccount() override { *this = Squad(); }
//   };
//   the<Squad>().effectiveCombos
class AccountData {
 public:
  AccountData();
  virtual ~AccountData();
  AccountData& operator=(const AccountData&) { return *this; }

  virtual void resetAccount() = 0;
};

void resetAccount();  // all of them: the login screen is shown, or another manager comes
