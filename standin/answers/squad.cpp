/*
 * Answers what the manager asks and orders about his players: lists of squad and reserve, skills,
 * dismissal, moves to and from the reserve, unlocking and the choice of captain. All of it works
 * on the account's Players, where a player in reserve stays in owned and differs only by
 * isInStorage. Orders that alter owned or that flag directly call changed() afterwards. Dismissing
 * a player and sending him to the reserve share one settlement of his experience, which preview
 * shows beforehand.
 */
#include "model/Cmd.h"
#include "model/PlayerStatic.h"
#include "model/UnlockCondition.h"
#include "model/table/ItemVO.h"
#include "model/table/PlayerBuffInfo.h"
#include "standin/Answers.h"
#include "standin/Players.h"

namespace answers::squad {
// Whoever plays for him belongs to the team that he manages, wherever he comes from.
Value playersOf(const Value& team, Account& account) {
  auto players = account.get<Players>().squad();
  // Team 0 and the manager's own team both give the whole squad; any other team leaves only those
  // whose nationMatchID fits.
  if (team.toInt() && team.toInt() != account.role->warTeamId)
    std::erase_if(players, [&](const auto& player) {
      return PlayerStatic::getPlayerById(player->xmlPlayerId)->nationMatchID != team.toInt();
    });
  return listOf(players);
}

Value reserve(const Value&, Account& account) {
  // A copy of the list, so that filtering it doesn't take players away from the manager.
  auto players = account.get<Players>().owned;
  std::erase_if(players, [](const auto& player) { return !player->isInStorage; });
  return listOf(players);
}

Value buffs(const Value&, Account&) {
  std::vector<int> ids;
  for (const auto& buff : rows<PlayerBuffInfo>()) ids.push_back(buff->id);
  return listOf(ids);
}

Value skills(const Value& asked, Account& account) {
  auto answer = make<List>();
  for (const Value& id : asked.items()) {
    // Each player's list starts with the id asked for, and his skills follow it.
    auto player = make<List>(List{id});
    for (const auto& skill : playerOf(account, id)->playerSkillVOs) player->push_back(skill);
    answer->push_back(player);
  }
  return answer;
}

// A player who goes, or rests in the reserve, leaves half of his training behind; all of it for diamonds.
using Left = std::vector<std::vector<int>>;
// Works in whole notes: 2350 experience halves to 1175 and gives 11. Below 200 there is nothing,
// and the list is empty instead of holding a row with 0.
Left leftBy(const PlayerDTO& player) {
  constexpr int note = 75001, worth = 100;
  int number = player.experience / 2 / worth;
  return number ? Left{{note, number}} : Left{};
}

// With all set, the rounded half is doubled: for 2350 experience the manager pays 23 diamonds and
// gets 22 notes instead of 11. It reads the player's experience, so it has to run before that is
// reset.
void takeWhatIsLeft(const PlayerDTO& player, bool all, Account& account) {
  if (all) account.pay(ItemVO::DIAMOND, player.experience / 100);
  for (const auto& item : leftBy(player)) account.give(item[0], all ? 2 * item[1] : item[1]);
}

Value preview(const Value& id, Account& account) { return listOf(leftBy(*playerOf(account, id))); }

Value dismiss(const Value& asked, Account& account) {
  auto player = playerOf(account, asked[0]);
  takeWhatIsLeft(*player, asked[1].toBool(), account);
  // player is a reference of its own, so it outlives its removal from owned.
  std::erase(account.get<Players>().owned, player);
  account.get<Players>().changed();
  return asked[0];
}

Value toReserve(const Value& asked, Account& account) {
  auto player = playerOf(account, asked[0]);
  takeWhatIsLeft(*player, asked[1].toBool(), account);
  player->isInStorage = true;
  // His training has just been paid out as notes, so he starts again from level 1 with no
  // experience; otherwise the same experience could be paid out again.
  player->playerLevel = 1;
  player->experience = 0;
  account.get<Players>().changed();
  return player;
}

Value fromReserve(const Value& id, Account& account) {
  auto player = playerOf(account, id);
  // Checked before the flag changes, so a refusal leaves him in the reserve.
  if (account.get<Players>().squad().size() >= Players::mostInSquad) throw Refusal{"主力名额已满"};
  player->isInStorage = false;
  account.get<Players>().changed();
  return player;
}

Value unlock(const Value& asked, Account& account) {
  auto row = PlayerStatic::getPlayerById(asked[0].toInt());
  int kind = asked[1].toInt();
  // Null both for an unknown player and for a kind of unlocking that he has no price for. The
  // refusal below covers the two cases, and row may be used after it.
  const int* price = row ? row->unlock.find(kind) : nullptr;
  if (!price) throw Refusal{"无法解锁该球员"};
  // The book doesn't tell a player who rests from one whom the manager lacks.
  if (auto own = account.get<Players>().find(row->id); own && own->isInStorage) throw Refusal{"该球员在您的预备队中"};
  static const std::map<int, int> currencies{{UnlockCondition::GOLD, ItemVO::GOLD},
                                             {UnlockCondition::JI_FEN, ItemVO::POINTS},
                                             {UnlockCondition::DIAMOND, ItemVO::DIAMOND},
                                             {UnlockCondition::SHENG_WANG, ItemVO::PRESTIGE}};
  // For ITEM the price is itself the id of an item, of which one is taken; for the currencies it
  // is an amount.
  if (kind == UnlockCondition::ITEM)
    account.pay(*price, 1);
  else if (auto currency = currencies.find(kind); currency != currencies.end())
    account.pay(currency->second, *price);
  account.get<Players>().add(row->id, 1);
  return true;
}

Value makeCaptain(const Value& id, Account& account) {
  // What is stored is the xmlPlayerId of a player he has, not the id as it was asked.
  account.set("playerDeputyXMLId", playerOf(account, id)->xmlPlayerId);
  return true;
}

const Answers answers{
    {Cmd::GET_MY_PLAYER_BY_TEAM, playersOf},
    {Cmd::GET_MY_PLAYER_STORAGE, reserve},
    {Cmd::GET_PLAYER_BUFF_XMLID_LIST, buffs},
    {Cmd::GET_PLAYER_SKILL_LIST, skills},
    {Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST,
     [](const Value&, Account& account) { return listOf(account.get<Players>().achievements()); }},
    {Cmd::GET_DISMISSAL_PLAYER_RETURN, preview},
    {Cmd::GET_STORE_PLAYER_RETURN, preview},
    {Cmd::DISMISSAL_PLAYER, dismiss},
    {Cmd::PLAYER_MOVE_TO_STORAGE, toReserve},
    {Cmd::PLAYER_OUT_STORAGE, fromReserve},
    {Cmd::UNLOCK_NATION_PLAYER, unlock},
    {Cmd::SET_ROLE_PLAYER_DEPUTY, makeCaptain},
};
}  // namespace answers::squad
