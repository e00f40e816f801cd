#pragma once
#include "model/PlayerVO.h"
#include "model/wire/PlayerDTO.h"

class Account;

// The players that an account owns: `account.get<Players>()`.
class Players {
 public:
  static constexpr size_t mostInSquad = 50;
  std::vector<Ref<PlayerDTO>> owned;  // those in the reserve as well

  explicit Players(Account& account);
  Ref<PlayerDTO> add(int id, int level);      // into the reserve once the squad is full
  void addNation(int team, int level);        // most of its players, those whom he doesn't own yet
  Ref<PlayerDTO> find(int id) const;          // null when he isn't owned
  std::vector<Ref<PlayerDTO>> squad() const;  // without the reserve
  std::vector<int> achievements() const;      // of the squad, by their ids
  void changed();                             // tells his client if the achievements are others now

 private:
  Account& account_;
  std::vector<int> told_;
};

Ref<PlayerDTO> playerOf(Account& account, const Value& id);  // refuses when he isn't owned

int worthAt(int slot, const PlayerVO& player);  // of a formation: who can play there comes first, then who is good
