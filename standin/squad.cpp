/*
 * Answers requests about the account's squad: players of a team, players in storage, buff ids and
 * team achievements.
 */
#include "model/Cmd.h"
#include "model/table/PlayerBuffInfo.h"
#include "standin/Answers.h"
#include "standin/Players.h"

namespace {
Value reserve(const Value&, Account& account) {
  // This is a copy, so the erasing below leaves the account's own list whole.
  auto players = account.get<Players>().owned;
  std::erase_if(players, [](const auto& player) { return !player->isInStorage; });
  return listOf(players);
}

Value buffs(const Value&, Account&) {
  std::vector<int> ids;
  for (const auto& buff : rows<PlayerBuffInfo>()) ids.push_back(buff->id);
  return listOf(ids);
}

const Answers answers{
    {Cmd::GET_MY_PLAYER_BY_TEAM,
     [](const Value& team, Account& account) { return listOf(account.get<Players>().ofTeam(team.toInt())); }},
    {Cmd::GET_MY_PLAYER_STORAGE, reserve},
    {Cmd::GET_PLAYER_BUFF_XMLID_LIST, buffs},
    {Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST,
     [](const Value&, Account& account) {
       // A manager still at level 1 has none yet and gets an empty list.
       return account.role->roleLevel > 1 ? Value::list({1, 4}) : Value::list({});
     }},
};
}  // namespace
