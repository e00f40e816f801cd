/*
 * Keeps a line-up for each nation that the account has managed, and answers requests to read,
 * save, propose and tune it. Handlers reach it through lineupOf, which chooses one at the first
 * call for a nation and clears the seats of substitutes who are gone. choosePlayers searches by
 * the players' strength at each slot, while powerOf judges each try by the power of the whole
 * team. To do so powerOf puts the try in the stored one's place for a moment, so an entry must
 * exist before the search begins. An id of 0 is an empty place.
 */
#include <algorithm>
#include <array>

#include "model/Cmd.h"
#include "model/FormationStatic.h"
#include "model/PlayerStatic.h"
#include "model/table/ComboVO.h"
#include "model/table/ItemVO.h"
#include "model/wire/RoleBackUpVO.h"
#include "standin/Answers.h"
#include "standin/Players.h"
#include "standin/Progress.h"
#include "standin/arena/Side.h"

namespace answers::lineup {
bool has(const std::vector<int>& ids, int id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

// 4-4-2, in the order of its slots.
struct Lineup {
  std::vector<int> starters{10101, 10104, 10105, 10106, 10107, 10114, 10116, 10119, 10115, 10123, 10124};
  // The last two seats stay locked while openSeats is 6.
  std::vector<int> bench{10102, 10109, 10113, 10118, 10125, 10126, 0, 0};
  int formation = 101, stance = 1011, highDefensive = 1, routine = 1000;
  int openSeats = 6;
};

Lineup& lineupOf(Account& account);

// What his team's would be if that one stood; 0 with an empty place.
int powerOf(Lineup lineup, Account& account) {
  if (has(lineup.starters, 0)) return 0;
  // arena::sideOf is given only the account, so the try has to stand there while the power is
  // worked out. The second swap brings the stored line-up back.
  std::swap(lineup, lineupOf(account));
  int power = arena::sideOf(account).power;
  std::swap(lineup, lineupOf(account));
  return power;
}

struct Candidate {
  int id = 0, quality = 0;
  std::array<int, 11> strength{};  // at each slot
};

int strengthOf(const std::vector<Candidate>& players) {
  int sum = 0;
  for (size_t i = 0; i < 11; i++) sum += players[i].strength[i];
  return sum;
}

// The first eleven become the strongest: three exchange their places, or two, for as long as that helps.
void arrange(std::vector<Candidate>& players) {
  // Ends after a full pass without a gain. Only a strictly higher sum is kept, so no arrangement
  // can come round again.
  for (bool better = true; std::exchange(better, false);)
    for (size_t i = 0; i < 11; i++)
      for (size_t j = 0; j < 11; j++)
        for (size_t k = 0; k < players.size(); k++) {
          int before = strengthOf(players);
          // With i = 0, j = 1, k = 12, the player at 0 moves to 1, the one at 12 comes in at 0 and
          // the one at 1 drops out to 12. If i equals j, the first swap does nothing and two
          // simply change places.
          std::swap(players[i], players[j]);
          std::swap(players[i], players[k]);
          if (strengthOf(players) > before) {
            better = true;
          } else {
            // Undone in reverse order, or the three would not get back to where they were.
            std::swap(players[i], players[k]);
            std::swap(players[i], players[j]);
          }
        }
}

// The strongest eleven for its formation, with those of a combination together where that pays. The best of the others
// sit on the bench.
void choosePlayers(Lineup& lineup, Account& account) {
  auto layout = FormationStatic::getFormationCoordinateDetail(lineup.formation, lineup.stance, 1);
  if (!layout) throw Refusal{"没有这个阵型"};
  MatchTeamVO squad;
  // The whole squad goes in as if it started, so that each player can be rated at each slot.
  for (const auto& owned : account.get<Players>().squad()) squad.mainPlayerVos.push_back(make<MatchPlayerVO>(owned));
  const auto known = arena::startersOf(account, squad);
  std::vector<Candidate> players;
  for (const auto& player : known) {
    Candidate& one = players.emplace_back(Candidate{player->id, player->quality});
    for (size_t i = 0; i < 11; i++)
      one.strength[i] = player->getFightingStrength(true, true, layout->positionDetails().at(i));
  }
  // Blank candidates with id 0 and no strength fill up a small squad, since arrange reads eleven
  // places in any case.
  players.resize(std::max<size_t>(players.size(), 11));

  // 0 if a place is empty; then the first try is taken whatever it reaches.
  int power = powerOf(lineup, account);
  auto improve = [&](const std::vector<int>& together) {
    auto arranged = players;
    // The bonus only steers arrange towards fielding these players together. powerOf knows nothing
    // of it, so a combination that costs more than it brings is still turned down.
    for (Candidate& one : arranged)
      for (int& strength : one.strength) strength += has(together, one.id) ? 10'000 : 0;
    arrange(arranged);
    Lineup tried = lineup;
    for (size_t i = 0; i < 11; i++) tried.starters[i] = arranged[i].id;
    int reached = powerOf(tried, account);
    if (power && reached <= power) return false;
    lineup = tried;
    power = reached;
    return true;
  };
  // Without any combination first, as the mark that the combinations have to beat.
  improve({});
  std::vector<int> together;
  // One after the other: a combination that raises the power stays in the set that later ones are
  // added to, any other is dropped. The result can thus depend on their order.
  for (const auto& combo : ComboStatic::completeCombos(known)) {
    auto more = together;
    more.insert(more.end(), combo->players.values.begin(), combo->players.values.end());
    if (improve(more)) together = more;
  }

  std::erase_if(players, [&](const Candidate& one) { return has(lineup.starters, one.id); });
  std::ranges::stable_sort(players, std::greater(), &Candidate::quality);
  // Cut or filled up to eight, so that open seats for which nobody is left get id 0. Locked seats
  // are not touched below.
  players.resize(lineup.bench.size());
  for (int i = 0; i < lineup.openSeats; i++) lineup.bench[i] = players[i].id;
}

// The tutorial has him bring a forward of quality 4 on for the last one on the pitch. The better one stays.
void leaveRoomToImprove(Lineup& lineup, Account& account) {
  if (has(lineup.starters, 0)) return;  // he has no nation yet
  auto quality = [](int id) { return PlayerStatic::getPlayerById(id)->quality; };
  // The last slot is the one to be replaced, so the weaker of the two goes there.
  if (quality(lineup.starters[9]) < quality(lineup.starters[10])) std::swap(lineup.starters[9], lineup.starters[10]);
  for (const auto& owned : account.get<Players>().squad()) {
    auto player = PlayerStatic::getPlayerById(owned->xmlPlayerId);
    // Whoever already has a place is passed over, or he could stand in the line-up twice.
    if (player->position != PlayerVO::POSITION_FORWARD || has(lineup.starters, player->id) ||
        has(lineup.bench, player->id))
      continue;
    if (player->quality == 3) lineup.starters.back() = player->id;
    if (player->quality == 4) lineup.bench.front() = player->id;
  }
}

// Of the nation that he manages now; a new one begins with its best.
Lineup& lineupOf(Account& account) {
  struct Lineups {
    std::map<int, Lineup> ofNation;
    explicit Lineups(Account& account) {
      // The default line-up is the veteran's own; as its entry exists, it is not chosen anew.
      if (account.isVeteran) ofNation[account.role->warTeamId] = {};
    }
  };
  // The entry has to be there before choosePlayers runs: powerOf calls lineupOf again, and without
  // it the search would start afresh inside itself. References into a map survive later
  // insertions.
  auto [entry, isNew] = account.get<Lineups>().ofNation.try_emplace(account.role->warTeamId);
  Lineup& lineup = entry->second;
  // The defaults name particular players. Zeros make powerOf return 0, so that the first try
  // replaces them.
  if (isNew) lineup.starters.assign(11, 0);
  if (isNew) choosePlayers(lineup, account);
  if (isNew && account.get<Progress>().isLearning()) leaveRoomToImprove(lineup, account);
  // Substitutes may leave the squad at any time.
  for (int& id : lineup.bench)
    if (auto player = account.get<Players>().find(id); !player || player->isInStorage) id = 0;
  return lineup;
}

Value seat(int number, const Lineup& lineup) {
  auto seat = make<RoleBackUpVO>();
  seat->position = number;
  seat->isUnlock = number <= lineup.openSeats;
  // Seat 7 has its own condition; the 100 of the others is what openSeat charges for seat 8.
  seat->unlockType = number == 7 ? 1 : 2;
  seat->unlockValue = number == 7 ? 8 : 100;
  return seat;
}

Value dataOf(const Lineup& lineup, Account& account) {
  const Players& players = account.get<Players>();
  auto starters = make<List>(), bench = make<List>(), others = make<List>(), seats = make<List>();
  for (int id : lineup.starters) starters->push_back(players.find(id));
  for (int id : lineup.bench) bench->push_back(players.find(id));
  for (auto& player : players.squad()) {
    // The flag sits on the player's own record, so it is brought into line with the line-up shown
    // here.
    player->isInFormation = has(lineup.starters, player->xmlPlayerId);
    if (!player->isInFormation && !has(lineup.bench, player->xmlPlayerId)) others->push_back(player);
  }
  for (int number = 1; number <= 8; number++) seats->push_back(seat(number, lineup));
  return Value::list(
      {starters, bench, others, lineup.formation, seats, lineup.stance, lineup.highDefensive, lineup.routine});
}

// Those whose players all start.
Value combos(const Value&, Account& account) {
  const auto& starters = lineupOf(account).starters;
  std::vector<int> ids;
  for (const auto& combo : rows<ComboVO>()) {
    const auto& members = combo->players.values;
    if (std::all_of(members.begin(), members.end(), [&](int id) { return has(starters, id); }))
      ids.push_back(combo->id);
  }
  return listOf(ids);
}

// [the eleven and the bench, formation, stance]
std::optional<Value> save(const Value& asked, Account& account) {
  Lineup& lineup = lineupOf(account);
  // Must be taken now, because lineup refers to the stored one, which the next lines overwrite.
  const Value before = combos({}, account);
  // Nineteen ids in one list: 0 to 10 are the starters, 11 to 18 the bench, so the twelfth goes to
  // bench[0].
  for (size_t i = 0; i < 19; i++) (i < 11 ? lineup.starters[i] : lineup.bench[i - 11]) = asked[0][i].toInt();
  lineup.formation = asked[1].toInt();
  lineup.stance = asked[2].toInt();
  for (auto& player : account.get<Players>().squad()) player->isInFormation = has(lineup.starters, player->xmlPlayerId);
  if (Value after = combos({}, account); after != before) account.push(Cmd::GET_PLAYER_COMBO_ID_LIST, after);
  return std::nullopt;
}

Value tactics(const Value&, Account& account) {
  const Lineup& lineup = lineupOf(account);
  return Value::list({lineup.stance, lineup.routine, lineup.highDefensive});
}

// [stance, routine, line]
Value saveTactics(const Value& asked, Account& account) {
  Lineup& lineup = lineupOf(account);
  // Checked before any field changes, so that a refusal leaves the old tactics whole.
  if (!FormationStatic::getFormationCoordinateDetail(lineup.formation, asked[0].toInt(), asked[2].toInt()))
    throw Refusal{"这个阵型没有这种站位"};
  lineup.stance = asked[0].toInt();
  lineup.routine = asked[1].toInt();
  lineup.highDefensive = asked[2].toInt();
  return true;
}

Value proposal(const Value& asked, Account& account) {
  // A copy, so the proposal itself is not stored. His present eleven, if complete, is rated in the
  // new formation and stays unless a try is stronger.
  Lineup lineup = lineupOf(account);
  lineup.formation = asked[0].toInt();
  lineup.stance = asked[1].toInt();
  choosePlayers(lineup, account);
  return as(Cmd::GET_CURR_TEAM_FORMATION_INFO, dataOf(lineup, account));
}

Value openSeat(const Value& number, Account& account) {
  Lineup& lineup = lineupOf(account);
  // Seats open strictly in turn: with six open, only 7 is accepted.
  if (number.toInt() != lineup.openSeats + 1) throw Refusal{"请先解锁前面的替补席"};
  if (number.toInt() == 8) account.pay(ItemVO::DIAMOND, 100);
  lineup.openSeats++;
  return seat(lineup.openSeats, lineup);
}

std::optional<Value> takeStrength(const Value& asked, Account& account) {
  account.role->totalForce = asked.toInt();
  return std::nullopt;
}

const Answers answers{
    {Cmd::GET_CURR_TEAM_FORMATION_INFO,
     [](const Value&, Account& account) { return dataOf(lineupOf(account), account); }},
    {Cmd::SAVE_CURR_TEAM_FORMATION_INFO, save},
    {Cmd::DEFAULT_CURR_TEAM_FORMATION_INFO, proposal},
    {Cmd::GET_CURR_TACTICS_INFO, tactics},
    {Cmd::SAVE_TACTICS_INFO, saveTactics},
    {Cmd::UNLOCK_BACKUP_POSITION, openSeat},
    {Cmd::GET_PLAYER_COMBO_ID_LIST, combos},
    {Cmd::UPDATE_TEAM_TOTALFORCE, takeStrength},
};
}  // namespace answers::lineup
