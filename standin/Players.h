#pragma once
#include "model/wire/PlayerDTO.h"

// The players that an account owns: `account.get<Players>()`.
struct Players {
  std::vector<Ref<PlayerDTO>> owned;

  Players();
  Ref<PlayerDTO> find(int id) const;  // null when he isn't owned
};
