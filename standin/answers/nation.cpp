/*
 * Lets a manager take over a national team and reports what he has for his teams. Taking one adds
 * its players to his squad, makes it his war team and, if he has no deputy yet, picks one. The
 * combined team data is put together from the answers of three other commands.
 */
#include <algorithm>

#include "model/Cmd.h"
#include "model/TeamStatic.h"
#include "standin/Answers.h"
#include "standin/Players.h"

namespace answers::nation {
Value unlocked(const Value&, Account&) {
  std::vector<int> ids;
  for (const auto& team : TeamStatic::showTeams()) ids.push_back(team->id);
  return listOf(ids);
}

// Team rows of a type other than 2 are refused like unknown ids, before anything on the account
// changes.
Value take(const Value& asked, Account& account) {
  auto team = rowBy<&TeamVO::id>(asked.toInt());
  if (!team || team->type != 2) throw Refusal{"没有这支国家队"};
  account.get<Players>().addNation(team->id, account.role->roleLevel);
  account.set("warTeamId", team->id);
  if (!account.role->playerDeputyXMLId) {
    // Among equals the first of the best quality is chosen. The team must have at least one player
    // row, as max needs a range that isn't empty.
    auto quality = [](const auto& player) { return player->quality; };
    account.set("playerDeputyXMLId", std::ranges::max(rowsBy<&PlayerVO::nationMatchID>(team->id), {}, quality)->id);
  }
  return team->id;
}

Value teamData(const Value&, Account& account) {
  const Value none = Value::list({});
  return Value::list({Answers::now(Cmd::GET_MY_TRAINER_LIST, account, none),
                      Answers::now(Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST, account, none),
                      Answers::now(Cmd::GET_PLAYER_COMBO_ID_LIST, account, none)});
}

const Answers answers{
    {Cmd::GET_MY_TEAM_LIST, unlocked}, {Cmd::UNLOCK_TEAM_FOREVER, take}, {Cmd::GET_TEAM_OTHER_INFO, teamData}};
}  // namespace answers::nation
