/*
 * Keeps the manager's players in step with the server's records. Records are resolved to shared
 * player objects, which go into the team's list or the reserve, while ids are filed by line in a
 * `TeamVO`. The field `team` picks those lines, so it has to be right before players are listed,
 * moved or dismissed. Newcomers are counted on the managed team instead.
 */
#include "model/Squad.h"

#include "model/Manager.h"
#include "model/PlayerStatic.h"
#include "model/TeamStatic.h"
#include "model/table/ComboVO.h"

namespace {
// Where a team's players are filed by their lines. A nation's own list also has those whom he lacks.
PlayerLines& filed(int teamId) {
  auto team = TeamStatic::getTeamById(teamId);
  // An id that no team has yields the world, whose own id is 0, so the ids then go into its
  // `playerIds`.
  return team->id ? team->playerIdsWithoutFired : team->playerIds;
}

// Without a role the id is 0, which gives the world, so callers get a team in either case.
Ref<TeamVO> managedTeam() { return TeamStatic::getTeamById(Quick::roleVO() ? Quick::roleVO()->warTeamId : 0); }

// Null records and players that nobody knows are left out, so the result can be shorter than the
// input but holds no null.
std::vector<Ref<PlayerVO>> known(const std::vector<Ref<PlayerDTO>>& records) {
  std::vector<Ref<PlayerVO>> players;
  for (const auto& record : records)
    if (auto player = record ? PlayerStatic::updatePlayerVoByDto(*record) : nullptr) players.push_back(player);
  return players;
}
}  // namespace

void Squad::setPlayers(const std::vector<Ref<PlayerDTO>>& records) {
  players = known(records);
  PlayerLines& lines = filed(team);
  // Emptied first, so that ids from an earlier answer don't linger. A player whose position is out
  // of range stays in `players` but is filed in no line.
  lines = {};
  for (const auto& player : players)
    if (player->position >= PlayerVO::POSITION_GUARD && player->position <= PlayerVO::POSITION_FORWARD)
      lines[player->position].push_back(player->id);
}

void Squad::setReserve(const std::vector<Ref<PlayerDTO>>& records) { reserve = known(records); }

Ref<PlayerVO> Squad::moveToReserve(const PlayerDTO& record) {
  auto player = PlayerStatic::updatePlayerVoByDto(record);
  std::erase(players, player);
  for (auto& line : filed(team)) std::erase(line, record.xmlPlayerId);
  return player;
}

Ref<PlayerVO> Squad::moveFromReserve(const PlayerDTO& record) {
  auto player = PlayerStatic::updatePlayerVoByDto(record);
  std::erase(reserve, player);
  return player;
}

void Squad::dismiss(int playerId) {
  auto player = PlayerStatic::getPlayerById(playerId);
  if (!player) return;
  player->resetAccount();  // should he be offered again, he comes untrained
  player->lockedOrNot = 1;
  std::erase(players, player);
  std::erase(reserve, player);
  for (auto& line : filed(team)) std::erase(line, playerId);
}

Ref<PlayerVO> Squad::obtain(const RecruitPlayerDTO& record) {
  auto player = PlayerStatic::updatePlayerVoByRecruitPlayerDto(record);
  if (!player) return nullptr;
  markNew(player->id);
  // The position becomes an array index below, so a player outside the lines is marked as new but
  // not filed.
  if (player->position < PlayerVO::POSITION_GUARD || player->position > PlayerVO::POSITION_FORWARD) return player;
  auto& line = managedTeam()->playerIds[player->position];
  if (std::find(line.begin(), line.end(), player->id) == line.end()) line.push_back(player->id);
  return player;
}

Ref<PlayerVO> Squad::markNew(int playerId) {
  // The set remembers who is counted already: marking the same player twice raises the count by
  // one, not two.
  bool first = newcomers.insert(playerId).second;
  auto player = PlayerStatic::getPlayerById(playerId);
  if (!player) return nullptr;
  player->isNewRecruit = true;
  player->lockedOrNot = 0;
  if (first) managedTeam()->newRecruitPlayerCount++;
  return player;
}

Ref<PlayerVO> Squad::markSeen(int playerId) {
  // Mirrors `markNew`: the count goes down only if the id was still in the set, so a second look
  // changes nothing.
  bool counted = newcomers.erase(playerId);
  auto player = PlayerStatic::getPlayerById(playerId);
  if (!player) return nullptr;
  player->isNewRecruit = false;
  if (counted) managedTeam()->newRecruitPlayerCount--;
  return player;
}

int Squad::achievementBonus(int attribute) const {
  int bonus = 0;
  for (int id : achievements)
    if (auto row = TeamStatic::getTeamAchieveInfoById(id)) bonus += row->effects.of(attribute);
  return bonus;
}

int Squad::comboBonus(int attribute, int comboId) const {
  // A combo listed twice with a reward of 5 gives 10.
  auto times = std::count(combos.begin(), combos.end(), comboId);
  auto row = times ? ComboStatic::getComboVOById(comboId) : nullptr;
  return row ? times * row->reward.of(attribute) : 0;
}

void Squad::setBuffs(const std::vector<int>& buffIds) {
  buffs.clear();
  // If two buffs name the same player, the later one stays.
  for (int id : buffIds)
    if (auto buff = PlayerBuffInfoStatic::getInfoById(id)) buffs[buff->playerId] = buff;
}
