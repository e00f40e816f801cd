/*
 * Builds the ranking boards: two of managers, by level and by power, and four of players, one for
 * each position on the pitch. A request picks a board by its number, the rows are gathered in
 * order, and board() numbers them at the end. The manager's own row is one shared object: it
 * stands both in the list and apart as roleRank, so a value or rank written to it shows in both
 * places.
 */
#include <algorithm>

#include "model/PlayerStatic.h"
#include "model/commands/RankCmd.h"
#include "model/wire/RankTypeVO.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/Players.h"

namespace answers::rank {
constexpr int updateHour = 9;

// The order is part of the protocol: a board's type is its index plus 1, and board() treats type 1
// as the one by level.
struct Board {
  const char* name;
  int position;  // of its players; 0: it ranks managers
} boards[] = {{"教练等级", 0}, {"球队战力", 0}, {"前锋", 4}, {"中场", 3}, {"后卫", 2}, {"门将", 1}};

Value types(const Value&, Account&) {
  auto list = make<List>();
  for (const Board& board : boards) {
    auto type = make<RankTypeVO>();
    type->type = static_cast<int>(list->size()) + 1;
    type->name = board.name;
    list->push_back(type);
  }
  return list;
}

Ref<RankVO> row(const Person& person) {
  auto row = make<RankVO>();
  row->roleId = person.id;
  row->roleName = person.name;
  row->headImg = person.head;
  row->attach = person.title;
  return row;
}

// The zeros fill fields that row() doesn't read; his points are written later.
Ref<RankVO> ownRow(const RoleVO& role) { return row({role.id, role.roleName, role.headImg, 0, 0, role.titleXmlId, 0}); }

// By level or by power; he stands behind those who are as good.
std::vector<Ref<RankVO>> managers(int Person::*value, int own, const Ref<RankVO>& ownRow) {
  // Relies on people() coming with the highest value first. With 30, 20 and 10 in the list and 20
  // of his own, he goes in just before the 10 and is third.
  std::vector<Ref<RankVO>> ranks;
  bool placed = false;
  auto add = [&](const Ref<RankVO>& row, int points) {
    row->rankValue = std::to_string(points);
    ranks.push_back(row);
  };
  for (const Person& person : people()) {
    // The exchange runs just when the comparison holds, so he is placed once, before the first who
    // is weaker.
    if (person.*value < own && !std::exchange(placed, true)) add(ownRow, own);
    add(row(person), person.*value);
  }
  // Nobody was weaker, or there was nobody at all: he comes last.
  if (!placed) add(ownRow, own);
  return ranks;
}

// By what they can become. He stands where his best one does.
std::vector<Ref<RankVO>> playersOf(int position, const Ref<RankVO>& ownRow, const Players& owned) {
  constexpr size_t places = 30;
  std::vector<std::pair<int, int>> players;  // strength and id
  for (const auto& known : rows<PlayerVO>()) {
    if (known->position != position || !known->nationMatchID) continue;
    players.emplace_back(known->asNewcomer()->getMaxFightingStrength(), known->id);
  }
  // Pairs compare by strength first; equal strengths are ordered by the higher id.
  std::ranges::sort(players, std::greater());
  std::vector<Ref<RankVO>> ranks;
  bool placed = false;
  for (auto [strength, id] : players) {
    if (ranks.size() == places) break;
    // Further players of his in the list get other managers' names, since his row can stand there
    // just once.
    bool isOwn = owned.find(id) && !std::exchange(placed, true);
    // The owner follows from the place alone, so the same board shows the same names each time. At
    // position 4 the first places take people 4, 11 and 18, wrapping round at the end of the list.
    auto line = isOwn ? ownRow : row(people()[(ranks.size() * 7 + position) % people().size()]);
    // On these boards the value is the player's id, and the strength replaces the title that row()
    // put into attach.
    line->rankValue = std::to_string(id);
    line->attach = strength;
    ranks.push_back(line);
  }
  return ranks;
}

Value board(const Value& asked, Account& account) {
  // Zero and negative types fall back to the first board; those beyond the last are refused.
  int type = std::max(1, asked[0].toInt());
  if (type > static_cast<int>(std::size(boards))) throw Refusal{"没有这个排行榜"};
  // A request that already carries this hour gets an empty value, and no rows are built.
  if (asked[1].toInt() == updateHour) return {};
  const RoleVO& role = *account.role;
  auto data = make<RankDataVO>();
  data->rankType = type;
  data->updateHour = updateHour;
  data->roleRank = ownRow(role);
  if (int position = boards[type - 1].position)
    data->ranks = playersOf(position, data->roleRank, account.get<Players>());
  else if (type == 1)
    data->ranks = managers(&Person::level, role.roleLevel, data->roleRank);
  else
    data->ranks = managers(&Person::power, role.totalForce, data->roleRank);
  // The ranks go in last, when his row has its place. If none of his players made the list,
  // roleRank stays without a rank.
  for (size_t i = 0; i < data->ranks.size(); i++) data->ranks[i]->rankNum = static_cast<int>(i) + 1;
  return data;
}

const Answers answers{{RankCmd::RANK_TYPES, types}, {RankCmd::RANK_DATA, board}};
}  // namespace answers::rank
