/*
 * Holds the players of one account as wire records made from the static rows, and works out which
 * team achievements the squad has reached. Adding a player calls `changed`, which compares the
 * achievements a little later with those last told and pushes them if they differ. Code that moves
 * a player to or from the reserve, or changes his stars, has to call `changed` too.
 */
#include "standin/Players.h"

#include <algorithm>

#include "model/Cmd.h"
#include "model/PlayerStatic.h"
#include "model/table/PlayerBreakUpInfo.h"
#include "model/table/TeamAchievementInfo.h"
#include "standin/Answers.h"

// A veteran has his national team, two of them in the reserve.
Players::Players(Account& account) : account_(account) {
  constexpr int level = 8;
  if (!account.isVeteran) return;
  addNation(account.role->warTeamId, level);
  for (int id : {10117, 10129}) find(id)->isInStorage = true;
  // The checks that `add` has queued then find nothing new, so a veteran isn't told at the start
  // what he had already.
  told_ = achievements();
}

Ref<PlayerDTO> Players::add(int id, int level) {
  // An owned player comes back as he is, whatever level is asked for.
  if (auto known = find(id)) return known;
  auto row = PlayerStatic::getPlayerById(id);
  // Counted before the new one is in the list: with 49 in the squad he joins it, with 50 he goes
  // to the reserve.
  bool isFull = squad().size() >= mostInSquad;
  auto player = owned.emplace_back(make<PlayerDTO>());
  player->xmlPlayerId = id;
  player->isInStorage = isFull;
  player->position = row->position;
  player->lockedOrNot = 1;
  player->isFlashCard = row->quality == 7;
  player->playerLevel = level;
  player->maxLevel = rowBy<&PlayerBreakUpInfo::quality>(row->quality)->normalInitMaxLevel;
  auto experienceOf = [&](int level) {
    return PlayerStatic::getPlayerPropertyAddValueByLevelType(level, row->quality)->experienceUp;
  };
  player->experience = (experienceOf(level - 1) + experienceOf(level)) / 2;
  changed();
  if (level == 1) return player;
  // Stars and skills follow from the ids, so a player looks alike in all accounts: 10117 has star
  // level 2, if his row allows it, and 7 stars.
  player->starLevel = std::min(row->maxStarLevel(), 1 + id % 3);
  player->stars = id % 10;
  for (const auto& skill : PlayerStatic::getPlayerSkillByPlayerConcretePositionAndStarLevel(
           row->getFirstPositionDigitCode(), player->starLevel)) {
    auto learned = player->playerSkillVOs.emplace_back(make<PlayerSkillDTO>());
    learned->skillXmlId = skill->id;
    learned->skillLevel = 1 + skill->id % 3;
  }
  return player;
}

void Players::addNation(int team, int level) {
  // The id spreads the levels from 5 to 8, capped by `level`: 10117 gets 6. Rows of quality 1 are
  // left out.
  for (const auto& player : rowsBy<&PlayerVO::nationMatchID>(team))
    if (player->quality > 1) add(player->id, std::min(level, 5 + player->id % 4));
}

Ref<PlayerDTO> Players::find(int id) const {
  for (auto& player : owned)
    if (player->xmlPlayerId == id) return player;
  return nullptr;
}

std::vector<Ref<PlayerDTO>> Players::squad() const {
  auto players = owned;
  std::erase_if(players, [](const auto& player) { return player->isInStorage; });
  return players;
}

std::vector<int> Players::achievements() const {
  enum Type { size = 1, line, stars, excellent };
  constexpr int forwards = 4, excellence = 4;  // the first row of a line, and the quality A
  const auto players = squad();
  // What one player adds to a row's sum: one for being there or for playing in that line, or else
  // his star level. Row 4 counts the forwards, row 5 the position numbered one lower.
  auto worth = [&](const TeamAchievementInfo& row, const PlayerDTO& player) -> int {
    switch (row.type) {
      case line:
        return player.position == PlayerVO::POSITION_FORWARD - (row.id - forwards);
      case stars:
        return player.starLevel;
      case excellent:
        return PlayerStatic::getPlayerById(player.xmlPlayerId)->quality >= excellence;
      default:
        return 1;
    }
  };
  std::vector<int> reached;
  for (const auto& row : rows<TeamAchievementInfo>()) {
    int sum = 0;
    for (const auto& player : players) sum += worth(*row, *player);
    if (sum >= row->number) reached.push_back(row->id);
  }
  return reached;
}

void Players::changed() {
  // Waits because `add` sets the star level after this call. Several players added in one turn
  // queue several checks, but the first stores the new list, so the others stay quiet.
  account_.later(0, [this] {
    if (auto reached = achievements(); std::exchange(told_, reached) != reached)
      account_.push(Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST, listOf(reached));
  });
}

Ref<PlayerDTO> playerOf(Account& account, const Value& id) {
  auto player = account.get<Players>().find(id.toInt());
  return player ? player : throw Refusal{"您没有这名球员"};
}

int worthAt(int slot, const PlayerVO& player) {
  // Quality only decides between equals: quality 1 at his exact place and category makes 31,
  // quality 7 with the category alone 17.
  return 20 * player.concretePosition.has(PlayerVO::GetFormationCoordPosition(slot)) +
         10 * (player.position == PlayerVO::getPositionCategoryByCoor(slot)) + player.quality;
}
