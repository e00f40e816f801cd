/*
 * Lists objects from construction to destruction, so that one call can reset those alive.
 */
#include "model/AccountData.h"

#include <algorithm>
#include <vector>

namespace {
std::vector<AccountData*> all;
}

AccountData::AccountData() { all.push_back(this); }
AccountData::~AccountData() { std::erase(all, this); }

void resetAccount() {
  // A reset may build a temporary that enters and leaves the list, so the loop walks a copy.
  for (AccountData* data : std::vector(all)) data->resetAccount();
}
