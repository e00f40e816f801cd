#pragma once
#include "model/PlayerVO.h"
#include "model/wire/PlayerDTO.h"

class Account;

// The players that an account owns: `account.get<Players>()`.
struct Players {
  std::vector<Ref<PlayerDTO>> owned;  // those in the reserve as well

  explicit Players(Account& account);
  Ref<PlayerDTO> add(int id, int level);
  void addNation(int team, int level);        // most of its players, those whom he doesn't own yet
  Ref<PlayerDTO> find(int id) const;          // null when he isn't owned
  std::vector<Ref<PlayerDTO>> squad() const;  // without the reserve
};

Ref<PlayerDTO> playerOf(Account& account, const Value& id);  // refuses when he isn't owned

int worthAt(int slot, const PlayerVO& player);  // of a formation: who can play there comes first, then who is good
