/*
 * Makes the sides that meet in a match, from an account, a person, a nation or a club. Each starts
 * from emptySide(), which gives a nation's kit and standing tactics, and then gets players,
 * trainer skills and a power. takeLineup() later swaps in the line-up that the client saved, and
 * fielded() turns the finished side into what the simulation takes. Empty slots must be filled
 * before the power is computed or the side is fielded, since both read all the starters.
 */
#include "standin/arena/Side.h"

#include "model/Cmd.h"
#include "model/PlayerStatic.h"
#include "model/TeamStatic.h"
#include "model/table/FormationCoordinateVO.h"
#include "model/table/PveTeamInfo.h"
#include "model/table/TrainerInfo.h"
#include "model/wire/MyTrainerVO.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/Players.h"

namespace arena {
namespace {
constexpr size_t benchSeats = 6;

// The nation's name stands in for the manager's until the caller sets another.
Side emptySide(const TeamVO& nation, int64_t roleId) {
  auto team = make<MatchTeamVO>();
  team->roleId = roleId;
  team->teamXmlId = nation.id;
  team->teamName = nation.name;
  team->formationXmlId = nation.defaultFormationXmlId;
  team->stanceXmlId = nation.defaultStanceXmlId;
  team->routineXmlId = nation.defaultRoutineXmlId;
  team->highDefensive = nation.defaultHighDefensive;
  team->clothes = nation.homeClothes;
  team->trousers = nation.homeTrousers;
  team->gkClothes = nation.gkHomeClothes;
  team->gkTrousers = nation.gkHomeTrousers;
  return {
      .manager = nation.name, .head = "1000", .emblem = nation.emblem, .team = team, .awayClothes = nation.awayClothes};
}

// The role id is copied from the team, which must have it by then.
Ref<MatchPlayerVO> entryOf(int id, int level, const MatchTeamVO& team) {
  auto entry = make<MatchPlayerVO>(id);
  entry->playerLevel = level;
  entry->roleId = team.roleId;
  return entry;
}

void addSkill(MatchTeamVO& team, const TrainerInfo& trainer, int level) {
  auto skill = team.matchSkillVOs.emplace_back(make<MatchSkillVO>());
  skill->skillId = trainer.id;
  skill->skillLevel = level;
  skill->skillName = trainer.skill;
  skill->icon = std::to_string(trainer.icon);
  skill->target = trainer.target;
  skill->maintainTime = trainer.maintainTime;
  skill->useMorale = trainer.useMoralePerAction;
}

// Wraps around: with 5 rows, number 12 picks index 2. The same number picks the same row each
// time, so a person keeps his nation. The list mustn't be empty, as that would divide by zero.
template <class Row>
const Row& oneOf(const std::vector<Ref<Row>>& rows, int64_t number) {
  return *rows.at(number % rows.size());
}

// The best of that nation for each empty slot, and for the bench when `seats` asks for it.
void fillUp(MatchTeamVO& team, int nation, int level, size_t seats) {
  // A nation without players borrows those of a shown team, picked by its id.
  auto left = rowsBy<&PlayerVO::nationMatchID>(nation);
  if (left.empty()) left = rowsBy<&PlayerVO::nationMatchID>(oneOf(TeamStatic::showTeams(), nation).id);
  // Whoever is in the team already is taken off the list, so nobody appears twice.
  for (const auto& players : {team.mainPlayerVos, team.benchPlayerVos})
    for (const auto& entry : players)
      if (entry) std::erase(left, entry->playerBaseVO());
  // Takes the best player off the list as well, so each call finds another one. The entry is made
  // before erase() invalidates `best`. The list must not have run out: it needs one player for
  // each gap and bench seat.
  auto takeBest = [&](auto worth) {
    auto best = std::ranges::max_element(left, {}, [&](const auto& player) { return worth(*player); });
    auto entry = entryOf((*best)->id, level, team);
    left.erase(best);
    return entry;
  };
  // The slots depend on formation, stance and high line, so these must be set before fillUp() is
  // called.
  const auto& slots = layoutOf(team).slots;
  team.mainPlayerVos.resize(11);
  // Slots are served in order: a player who suits two of them goes to the earlier one, even if he
  // would be worth more in the later.
  for (size_t i = 0; i < 11; i++)
    if (!team.mainPlayerVos[i])
      team.mainPlayerVos[i] = takeBest([&](const PlayerVO& player) { return worthAt(slots.at(i), player); });
  // The bench goes by quality alone, as it has no slot to suit. With `seats` at 0 nothing is
  // added.
  while (team.benchPlayerVos.size() < seats)
    team.benchPlayerVos.push_back(takeBest([](const PlayerVO& player) { return player.quality; }));
}

Side nationalSide(const TeamVO& nation, int64_t roleId, int level, int power, int trainers = 1) {
  Side side = emptySide(nation, roleId);
  fillUp(*side.team, nation.id, level, benchSeats);
  // Neighbouring rows, so the skills differ as long as there are no more trainers than rows: for
  // role id 7 and two trainers, the numbers are 7 and 8.
  for (int i = 0; i < trainers; i++) addSkill(*side.team, oneOf(rows<TrainerInfo>(), roleId + i), level);
  side.power = power;
  return side;
}
}  // namespace

Side sideOf(Account& account) {
  const RoleVO& role = *account.role;
  Side side = emptySide(*TeamStatic::getTeamById(role.warTeamId), role.id);
  side.manager = role.roleName;
  side.head = role.headImg;
  MatchTeamVO& team = *side.team;

  // [starters, bench, others, formation, seats, stance, high line, routine]
  Value lineup = Answers::now(Cmd::GET_CURR_TEAM_FORMATION_INFO, account, {});
  auto entry = [&](const Value& player) -> Ref<MatchPlayerVO> {
    // Null stands for an empty slot.
    if (player.isNull()) return nullptr;
    auto made = make<MatchPlayerVO>(player.record<PlayerDTO>());
    made->roleId = role.id;
    return made;
  };
  // Empty slots are kept among the starters, because the index of a player is his place in the
  // formation. On the bench they are left out.
  for (const Value& player : lineup[0].items()) team.mainPlayerVos.push_back(entry(player));
  for (const Value& player : lineup[1].items())
    if (!player.isNull()) team.benchPlayerVos.push_back(entry(player));
  for (const Value& player : lineup[2].items()) team.otherPlayerIds.push_back(player.member("xmlPlayerId").toInt());
  team.formationXmlId = lineup[3].toInt();
  team.stanceXmlId = lineup[5].toInt();
  team.highDefensive = lineup[6].toInt();
  team.routineXmlId = lineup[7].toInt();
  // After the tactics, which decide the slots, and before powerOf(), which reads every starter.
  // Gaps get players of level 1, and the bench stays as he set it.
  fillUp(team, role.warTeamId, 1, 0);

  Value trainers = Answers::now(Cmd::GET_MY_TRAINER_LIST, account, {});
  for (const Value& item : trainers.items())
    if (auto trainer = item.record<MyTrainerVO>(); trainer->status == 1)
      addSkill(team, *rowBy<&TrainerInfo::id>(trainer->xmlId), trainer->level);
  side.power = powerOf(account, team);
  return side;
}

Side sideOf(const Person& person) {
  // The person's id serves as role id too, and so also picks the trainer.
  Side side = nationalSide(oneOf(TeamStatic::showTeams(), person.id), person.id, person.level, person.power);
  side.manager = person.name;
  side.head = person.head;
  return side;
}

Side sideOfNation(int teamId, int power, int trainers) {
  // All players and skills are at level 10, and the power is the caller's, not computed from the
  // players.
  return nationalSide(*TeamStatic::getTeamById(teamId), teamId, 10, power, trainers);
}

// Clubs have no kits of their own, and wear a nation's.
Side sideOf(Account& account, const PveTeamInfo& club, bool hasTrainer) {
  const TeamVO& nation = oneOf(rowsBy<&TeamVO::type>(2), club.id + 1);
  Side side = emptySide(nation, club.id);
  MatchTeamVO& team = *side.team;
  side.manager = team.teamName = club.name;
  side.emblem = club.emblem;
  side.power = powerOf(account, club);
  // Only the id becomes the club's; the clothes set by emptySide() remain those of the nation.
  team.teamXmlId = club.id;
  team.formationXmlId = club.defaultFormationXmlId;
  team.stanceXmlId = club.defaultStanceXmlId;
  team.routineXmlId = club.defaultRoutineXmlId;
  team.highDefensive = club.defaultHighDefensive;
  for (int id : club.players.values) team.mainPlayerVos.push_back(entryOf(id, 1, team));
  // The club's id picks the trainer, and its `type` is used as the level of the skill.
  if (hasTrainer) addSkill(team, oneOf(rows<TrainerInfo>(), club.id), club.type);
  return side;
}

bool takeLineup(Account& account, Side& side, const MatchTeamVO& saved) {
  // All changes go to a copy, so a refusal halfway leaves the side as it was.
  MatchTeamVO team = *side.team;
  // Starters are picked from the entries that the side already has; the saved ones only say who is
  // meant, so levels and records sent along have no effect.
  MatchTeamVO::Players squad = team.mainPlayerVos;
  squad.insert(squad.end(), team.benchPlayerVos.begin(), team.benchPlayerVos.end());
  team.mainPlayerVos.clear();
  for (const auto& wanted : saved.mainPlayerVos) {
    // An empty slot in the saved line-up matches nobody, and so fails.
    auto found = std::ranges::find_if(squad, [&](const auto& own) { return wanted && own->isSame(*wanted); });
    if (found == squad.end() || std::ranges::count(team.downPlayerXmlVos, *found)) return false;
    team.mainPlayerVos.push_back(*found);
    // Once taken, he can't be found again, so a line-up that names him twice is refused.
    squad.erase(found);
  }
  if (team.mainPlayerVos.size() != 11) return false;
  // Whoever wasn't picked: from 11 starters and 6 on the bench, 6 remain, former starters first.
  team.benchPlayerVos = squad;
  team.formationXmlId = saved.formationXmlId;
  team.stanceXmlId = saved.stanceXmlId;
  team.routineXmlId = saved.routineXmlId;
  team.highDefensive = saved.highDefensive;
  side.power = powerOf(account, team);
  // A new object, so whoever still holds the old team sees no change.
  side.team = make<MatchTeamVO>(team);
  return true;
}

sim::Team fielded(const Side& side) {
  const MatchTeamVO& team = *side.team;
  sim::Team result{team.roleId,         team.teamXmlId,   team.teamName,      side.emblem,
                   team.clothes,        team.trousers,    team.gkClothes,     team.gkTrousers,
                   team.formationXmlId, team.stanceXmlId, team.highDefensive, side.power};
  result.awayClothes = side.awayClothes;
  // Starter and point belong together by index. at() throws if the team has too few starters.
  for (size_t i = 0; i < result.players.size(); i++) {
    // Looks and quality come from the player table; only the level is the entry's own.
    const PlayerVO& row = *team.mainPlayerVos.at(i)->playerBaseVO();
    Position spot = layoutOf(team).points.at(i);
    result.players[i] = {row.id,
                         row.number,
                         row.name,
                         row.threeDFace,
                         row.skinColor,
                         row.hairStyle,
                         row.hairColor,
                         row.height,
                         row.weight,
                         row.quality,
                         team.mainPlayerVos[i]->playerLevel,
                         row.skillID,
                         {spot.x, spot.y}};
  }
  for (const auto& skill : team.matchSkillVOs)
    result.skills.push_back({skill->skillId, skill->skillLevel, skill->useMorale});
  return result;
}
}  // namespace arena
