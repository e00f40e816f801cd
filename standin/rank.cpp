/*
 * Answers two requests about ranking boards: one lists the boards, the other fills one of them. A
 * board goes by its place in boards plus one, in the list sent out as in the request that comes
 * back, so the order of that array matters to both. The rows come from tables and arithmetic
 * without chance, and the asking account takes one of them.
 */
#include "model/PlayerStatic.h"
#include "model/table/TitleVO.h"
#include "model/wire/RankTypeVO.h"
#include "module/rank/RankCmd.h"
#include "standin/Answers.h"
#include "standin/Players.h"

namespace {
constexpr const char* names[] = {"顾长风", "沈之行", "叶知秋", "林远航", "周子墨", "陈一鸣", "韩江雪", "陆星河",
                                 "许南山", "唐北辰", "宋清越", "江望舒", "苏临川", "程立夏", "白行简", "秦观海",
                                 "魏无双", "罗天成", "方知远", "何以安", "孟浩天", "田秋实", "梁栋",   "贺新凉"};
constexpr int updateHour = 9;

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

Ref<RankVO> row(const Board& board, int place, int rankType) {
  auto row = make<RankVO>();
  row->rankNum = place;
  row->roleId = 20000 + place;
  // 7 and the 24 names share no factor, so 24 places in a row get different names; place 25 has
  // that of place 1 again.
  row->roleName = names[(place * 7 + rankType) % std::size(names)];
  row->headImg = std::to_string(1000 + place % 12);
  return row;
}

Value board(const Value& asked, Account& account) {
  int type = std::max(1, asked[0].toInt());
  if (type > static_cast<int>(std::size(boards))) throw Refusal{"没有这个排行榜"};
  // Whoever already holds the data of this hour gets an empty value instead of the rows.
  if (asked[1].toInt() == updateHour) return {};
  const Board& wanted = boards[type - 1];
  auto data = make<RankDataVO>();
  data->rankType = type;
  data->updateHour = updateHour;
  std::vector<Ref<PlayerVO>> players;
  for (const auto& player : rows<PlayerVO>())
    if (player->position == wanted.position) players.push_back(player);
  const auto& titles = rows<TitleVO>();
  constexpr int places = 30, own = 12;
  for (int place = 1; place <= places; place++) {
    auto line = row(wanted, place, type);
    if (wanted.position) {
      // Steps through the players by five and wraps round: of 7 players, place 3 shows index 15 %
      // 7 = 1.
      line->rankValue = std::to_string(players.at(place * 5 % players.size())->id);
      line->attach = 9400 - place * 83;
    } else {
      // Levels fall from 60 to 31, power from 128850 to 66500.
      line->rankValue = std::to_string(type == 1 ? 61 - place : 131000 - place * 2150);
      line->attach = titles.at(place % titles.size())->id;
    }
    // The value and attach of this place stay; only the identity changes. The same row serves as
    // roleRank.
    if (place == own) {
      line->roleId = account.role->id;
      line->roleName = account.role->roleName;
      line->headImg = account.role->headImg;
      data->roleRank = line;
    }
    data->ranks.push_back(line);
  }
  return data;
}

const Answers answers{{RankCmd::RANK_TYPES, types}, {RankCmd::RANK_DATA, board}};
}  // namespace
