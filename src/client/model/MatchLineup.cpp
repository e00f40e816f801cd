/*
 * Edits the line-up for one match. The server's entries are what is exchanged, compared and saved,
 * while the list of players for display is rebuilt from them after each change. Entries are
 * matched by isSame(), not by pointer, so copies from different messages can be compared.
 */
#include "model/MatchLineup.h"

namespace {
auto sameEntry(const MatchPlayerVO& player) {
  return [&player](const Ref<MatchPlayerVO>& entry) { return entry && entry->isSame(player); };
}

// The entry must not be null; the caller has removed such entries before.
bool isKeeper(const Ref<MatchPlayerVO>& entry) {
  auto player = entry->playerBaseVO();
  return player && player->position == PlayerVO::POSITION_GUARD;
}

// Those of `players` that `others` lacks, goalkeepers first.
MatchLineup::Players without(MatchLineup::Players players, const MatchLineup::Players& others) {
  std::erase_if(players, [&](const auto& entry) { return !entry || contains(others, *entry); });
  // Stable, so that keepers and field players each keep their order.
  std::stable_partition(players.begin(), players.end(), isKeeper);
  return players;
}
}  // namespace

bool contains(const MatchLineup::Players& players, const MatchPlayerVO& player) {
  return std::any_of(players.begin(), players.end(), sameEntry(player));
}

MatchLineup::MatchLineup(const MatchTeamVO& team, Occasion when) {
  occasion = when;
  formationId = team.formationXmlId;
  useStanceId = team.stanceXmlId;
  useAttackStyleId = team.routineXmlId;
  hightPostion = team.highDefensive;
  setPlayers(team.mainPlayerVos, team.benchPlayerVos);
}

void MatchLineup::setPlayers(Players starters, Players bench) {
  mainPlayerIds = std::move(starters);
  benchPlayerIds = std::move(bench);
  // A null starter stays, because its place in the list is its slot; on the bench the order of
  // slots doesn't matter.
  std::erase(benchPlayerIds, nullptr);
  mainPlayers.clear();
  for (const auto& entry : mainPlayerIds) {
    auto known = entry ? entry->playerBaseVO() : nullptr;
    // A clone, so that the level of this match doesn't change the shared player.
    mainPlayers.push_back(known ? known->clone() : nullptr);
    if (known && entry->playerLevel > 0) mainPlayers.back()->playerLevel = entry->playerLevel;
  }
}

bool MatchLineup::substitute(const Ref<MatchPlayerVO>& on, const Ref<MatchPlayerVO>& off) {
  auto slot = std::find_if(mainPlayerIds.begin(), mainPlayerIds.end(), sameEntry(*off));
  // Whoever should go off isn't among the starters, so the exchange counts as done.
  if (slot == mainPlayerIds.end()) return true;
  if (contains(mainPlayerIds, *on)) return false;
  auto seat = std::find_if(benchPlayerIds.begin(), benchPlayerIds.end(), sameEntry(*on));
  // A player who isn't on the bench gets a seat there first, so that the swap has two places to
  // exchange.
  if (seat == benchPlayerIds.end()) seat = benchPlayerIds.insert(seat, on);
  std::iter_swap(slot, seat);
  setPlayers(mainPlayerIds, benchPlayerIds);
  return true;
}

// Who has left the bench came on, and who is new there went off: from bench A, B to C, B gives the
// pair [A, C]. Pairs are matched by order alone, and a surplus on either side is dropped.
std::vector<MatchLineup::Players> MatchLineup::exchangesSince(const Players& oldBench) const {
  Players on = without(oldBench, benchPlayerIds), off = without(benchPlayerIds, oldBench);
  std::vector<Players> pairs;
  for (size_t i = 0; i < on.size() && i < off.size(); i++) pairs.push_back({on[i], off[i]});
  return pairs;
}

void MatchLineup::writeTactics(MatchTeamVO& team) const {
  team.formationXmlId = formationId;
  team.stanceXmlId = useStanceId;
  team.routineXmlId = useAttackStyleId;
  team.highDefensive = hightPostion;
}

// The lists are copied but share their entries with this line-up.
Ref<MatchTeamVO> MatchLineup::toSave() const {
  auto team = make<MatchTeamVO>();
  writeTactics(*team);
  team->mainPlayerVos = mainPlayerIds;
  team->benchPlayerVos = benchPlayerIds;
  team->saveType = 1;
  return team;
}
