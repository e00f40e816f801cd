#include <algorithm>

#include "model/Cmd.h"
#include "model/wire/RoleBackUpVO.h"
#include "standin/Answers.h"
#include "standin/Players.h"

namespace {
// Formation 101, 4-4-2, in the order of its slots.
struct Lineup {
  std::vector<int> starters{10101, 10104, 10105, 10106, 10107, 10115, 10114, 10116, 10118, 10123, 10125};
  std::vector<int> bench{10102, 10109, 10113, 10119, 10124, 0, 0, 0};
  int formation = 101, stance = 1011, highDefensive = 1, routine = 1005;
};

Value seat(int number) {
  auto seat = make<RoleBackUpVO>();
  seat->position = number;
  seat->isUnlock = number <= 6;
  seat->unlockType = number == 7 ? 1 : 2;
  seat->unlockValue = number == 7 ? 12 : 100;
  return seat;
}

Value lineup(const Value&, Account& account) {
  const Lineup& lineup = account.get<Lineup>();
  const Players& players = account.get<Players>();
  auto starters = make<List>(), bench = make<List>(), others = make<List>(), seats = make<List>();
  for (int id : lineup.starters) starters->push_back(players.find(id));
  for (int id : lineup.bench) bench->push_back(players.find(id));
  for (auto& player : players.owned) {
    player->isInFormation = std::count(lineup.starters.begin(), lineup.starters.end(), player->xmlPlayerId) > 0;
    if (!player->isInFormation && !std::count(lineup.bench.begin(), lineup.bench.end(), player->xmlPlayerId))
      others->push_back(player);
  }
  for (int number = 1; number <= 8; number++) seats->push_back(seat(number));
  return Value::list(
      {starters, bench, others, lineup.formation, seats, lineup.stance, lineup.highDefensive, lineup.routine});
}

const Answers answers{{Cmd::GET_CURR_TEAM_FORMATION_INFO, lineup}};
}  // namespace
