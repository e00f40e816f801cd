// What comes only on a bad day: news of things that nobody has just done.
#include "model/Cmd.h"
#include "model/PlayerStatic.h"
#include "model/table/ItemVO.h"
#include "model/wire/RecruitPlayerDTO.h"
#include "standin/Answers.h"
#include "standin/Players.h"

namespace answers::unasked {
// Needs at least one row, since at() throws on an empty list. With random() below 1 the index
// stays within the list.
template <class Row>
Ref<Row> anyOf(const std::vector<Ref<Row>>& rows, Account& account) {
  return rows.at(static_cast<size_t>(account.random() * rows.size()));
}

// Whom his level brings him.
Value newPlayer(const Value&, Account& account) {
  auto player = make<RecruitPlayerDTO>();
  // Drawn from the players of the team he manages, whether or not he has the player already.
  player->xmlPlayerId = anyOf(rowsBy<&PlayerVO::nationMatchID>(account.role->warTeamId), account)->id;
  player->playerLevel = 1;
  // The player is also added to the account, so that later requests find the one announced here.
  account.get<Players>().add(player->xmlPlayerId, 1);
  return Value::list({player});
}

// [[nation, player]]
Value openedPlayer(const Value&, Account& account) {
  // Only the news: nothing is added to the account.
  auto player = anyOf(rowsBy<&PlayerVO::nationMatchID>(account.role->warTeamId), account);
  return Value::list({Value::list({player->nationMatchID, player->id})});
}

std::optional<Value> stack(const Value&, Account& account) {
  // Adding 0 leaves the number as it is. The handler returns no value and leaves the telling to
  // give. It takes the first stack, so the bag must hold something.
  account.give(account.items.begin()->first, 0);
  return std::nullopt;
}

std::optional<Value> gold(const Value&, Account& account) {
  // The same with gold: the amount stays, and no value is returned.
  account.give(ItemVO::GOLD, 0);
  return std::nullopt;
}

const Answers answers{
    {Cmd::SEND_COACH_LEVEL_UNLOCK_PLAYER, newPlayer},
    {Cmd::SEND_PLAYER_UNLOCK_LIST, openedPlayer},
    {Cmd::UPDATE_BAG_WARE, stack},
    {Cmd::CMD_MANAGER_UPDATE_MANAGER, gold},
    {Cmd::UPDATE_PLAYER_PROPERTY,
     [](const Value&, Account& account) { return anyOf(account.get<Players>().owned, account); }},
};
}  // namespace answers::unasked
