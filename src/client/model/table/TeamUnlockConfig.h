#pragma once
#include "model/table/Table.h"

// The n-th team that a manager unlocks costs the n-th row's gold.
struct TeamUnlockConfig : Record {
  static constexpr TableForm table{"teamUnlockInfo", "teamUnlock", Form::strict};
  int id = 0;
  std::string name;
  int type = 0, value = 0;
  Fields fields() const override { FIELDS(id, name, type, value); }
};
