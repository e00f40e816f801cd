#include "standin/Players.h"

// Half of the nation 901017.
Players::Players() {
  for (int id : {10101, 10102, 10104, 10105, 10106, 10107, 10109, 10113, 10114, 10115, 10116, 10118, 10119, 10123,
                 10124, 10125, 10126, 10128}) {
    auto player = make<PlayerDTO>();
    player->xmlPlayerId = id;
    player->playerLevel = 5 + id % 4;
    player->maxLevel = 20;
    player->lockedOrNot = 1;
    player->starLevel = id % 3;
    owned.push_back(player);
  }
}

Ref<PlayerDTO> Players::find(int id) const {
  for (auto& player : owned)
    if (player->xmlPlayerId == id) return player;
  return nullptr;
}
