/*
 * Answers the formation screen and the list of complete combos from the account's `Lineup`, with
 * the player records coming from `Players`. The formation request also refreshes `isInFormation`
 * on the players of the team. The strength request goes the other way and writes the client's
 * figure onto the role.
 */
#include <algorithm>

#include "model/Cmd.h"
#include "model/table/ComboVO.h"
#include "model/wire/RoleBackUpVO.h"
#include "standin/Answers.h"
#include "standin/Players.h"

namespace {
// 4-4-2, in the order of its slots.
struct Lineup {
  std::vector<int> starters{10101, 10104, 10105, 10106, 10107, 10114, 10116, 10119, 10115, 10123, 10124};
  // Six players and two zeros make eight places, matching the seats, of which `seat` unlocks six.
  std::vector<int> bench{10102, 10109, 10113, 10118, 10125, 10126, 0, 0};
  int formation = 101, stance = 1011, highDefensive = 1, routine = 1005;
};

bool has(const std::vector<int>& ids, int id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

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
  // Picks out the reserves, who neither start nor sit on the bench. The flag is true for starters
  // only, so bench players have it false.
  for (auto& player : players.ofTeam(account.role->warTeamId)) {
    player->isInFormation = has(lineup.starters, player->xmlPlayerId);
    if (!player->isInFormation && !has(lineup.bench, player->xmlPlayerId)) others->push_back(player);
  }
  for (int number = 1; number <= 8; number++) seats->push_back(seat(number));
  return Value::list(
      {starters, bench, others, lineup.formation, seats, lineup.stance, lineup.highDefensive, lineup.routine});
}

// Those whose players all start.
Value combos(const Value&, Account& account) {
  const auto& starters = account.get<Lineup>().starters;
  std::vector<int> ids;
  for (const auto& combo : rows<ComboVO>()) {
    const auto& members = combo->players.values;
    // `all_of` is true for an empty list, so a combo without players counts as complete.
    if (std::all_of(members.begin(), members.end(), [&](int id) { return has(starters, id); }))
      ids.push_back(combo->id);
  }
  return listOf(ids);
}

// Takes the figure as sent, without counting it again; needs a role.
std::optional<Value> takeStrength(const Value& asked, Account& account) {
  account.role->totalForce = asked.toInt();
  return std::nullopt;
}

const Answers answers{
    {Cmd::GET_CURR_TEAM_FORMATION_INFO, lineup},
    {Cmd::GET_PLAYER_COMBO_ID_LIST, combos},
    {Cmd::UPDATE_TEAM_TOTALFORCE, takeStrength},
};
}  // namespace
