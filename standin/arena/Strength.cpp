/*
 * Works out how strong a line-up is. startersOf() turns the entries of a team into players with
 * their records, addBonuses() puts the account's bonuses on their attributes, and the results go
 * to the shared formulas: powerOf() for a total, routineBonus() for how an attack routine fares
 * against a defence. layoutOf() gives the places for this and for the building of sides.
 */
#include "standin/arena/Strength.h"

#include "match/models/judgement.h"
#include "model/Cmd.h"
#include "model/FormationStatic.h"
#include "model/Manager.h"
#include "model/PlayerStatic.h"
#include "model/Squad.h"
#include "model/Trainers.h"
#include "model/power.h"
#include "model/table/PveTeamInfo.h"
#include "standin/Answers.h"
#include "standin/Players.h"

namespace arena {
// The formulas take the bonuses of squad, coach and trainers from the client's state, which a server doesn't have and
// a scene shares with it. So whatever they find there is taken off the attributes, and the account's is put on.
void addBonuses(const Starters& starters, Account& account, bool coached) {
  // Asks the same commands as a client would, so the bonuses fit what the client was told.
  auto ask = [&](int command) { return Answers::now(command, account, {}); };
  const Value achievements = ask(Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST), combos = ask(Cmd::GET_PLAYER_COMBO_ID_LIST);
  const Value trainers = ask(Cmd::GET_MY_TRAINER_LIST);
  Squad squad;
  Manager manager;
  std::vector<int> working;
  for (const Value& id : achievements.items()) squad.achievements.insert(id.toInt());
  for (const Value& id : combos.items()) squad.combos.push_back(id.toInt());
  // Without `coached`, the manager has no coach set and no trainer counts, which leaves
  // achievements and combos.
  if (coached) manager.mainCoachVO = *ask(Cmd::GET_MAIN_COACH).record<MainCoachVO>();
  for (const Value& trainer : trainers.items())
    if (coached && trainer.member("status").toInt() == 1) working.push_back(trainer.member("xmlId").toInt());
  const auto trainerCombos = Trainers::combosOf(working);

  // Changes the players themselves, so they must be made for this one use: a second run would add
  // the bonuses again.
  for (const auto& player : starters) {
    PlayerVO blank;
    // Has no attributes but the same combos, so getCur() returns just what the client's state
    // adds. With shoot 50, 8 found there and 5 due from the account, 50 + 5 - 8 = 47 is stored;
    // the formula adds its 8 and arrives at 55.
    blank.combo = player->combo;
    int number = Attributes::SHOOT;
    // The order must be that of the attribute numbers, since `number` counts up from SHOOT
    // alongside.
    for (int* value : {&player->shoot, &player->heading, &player->dribbling, &player->pass, &player->steals,
                       &player->intercept, &player->save, &player->aerial}) {
      *value += squad.achievementBonus(number) + manager.lineBonus(number) - blank.getCur(number);
      for (int id : player->combo.values) *value += squad.comboBonus(number, id);
      for (const auto& combo : trainerCombos) *value += combo->getKkillValue(number);
      number++;
    }
  }
}

// Line-ups give a player whom the account owns his stars and skills, also when he is lent. The opponent's have those of
// their records.
Starters startersOf(Account& account, const MatchTeamVO& team, bool opponent) {
  Starters starters;
  for (const auto& entry : team.mainPlayerVos) {
    auto known = entry->playerBaseVO();
    // The account's own record is looked up by player, whatever the entry carries.
    auto record = opponent ? entry->playerDTO : account.get<Players>().find(known->id);
    starters.push_back(PlayerStatic::asOthersHaveHim(*known, record.get()));
    starters.back()->playerLevel = entry->playerLevel;
  }
  addBonuses(starters, account, true);
  return starters;
}

namespace {
match::BoardShape shapeOf(const MatchTeamVO& team, bool left) {
  auto formation = FormationStatic::getFormationById(team.formationXmlId);
  return {layoutOf(team).points, formation ? formation->name : "", left};
}
}  // namespace

// A combination without a row gets the first layout of the table, so callers needn't check; the
// table mustn't be empty.
const Layout& layoutOf(const MatchTeamVO& team) {
  auto row = FormationStatic::getFormationCoordinateDetail(team.formationXmlId, team.stanceXmlId, team.highDefensive);
  return (row ? row : rows<FormationCoordinateVO>().front())->position;
}

int powerOf(Account& account, const MatchTeamVO& team) {
  return Quick::GetTotalPowerValue(startersOf(account, team), team.formationXmlId, team.stanceXmlId,
                                   team.highDefensive);
}

int powerOf(Account& account, const PveTeamInfo& club) {
  Starters starters = club.teamPlayer();
  // A club has neither coach nor trainers to add.
  addBonuses(starters, account, false);
  return Quick::GetTotalPowerValue(starters, club.defaultFormationXmlId, club.defaultStanceXmlId,
                                   club.defaultHighDefensive);
}

int routineBonus(Account& account, const MatchTeamVO& attack, const MatchTeamVO& defence) {
  auto judged = [&](const MatchTeamVO& team, const MatchTeamVO& other, bool left) {
    // Whoever doesn't bear the account's role id is judged as the opponent. Each team is laid out
    // against the other one on the opposite side, hence `!left`.
    return match::JudgedTeam{startersOf(account, team, team.roleId != account.role->id), layoutOf(team).slots,
                             match::layOutTeam(shapeOf(team, left), shapeOf(other, !left)), team.highDefensive == 2};
  };
  auto routine = FormationStatic::getAttackRoutineInfoById(attack.routineXmlId);
  // An unknown routine, or one that gets no judgement, brings no bonus.
  if (!routine) return 0;
  auto judgement = match::judge(*routine, judged(attack, defence, true), judged(defence, attack, false));
  return judgement ? judgement->bonus : 0;
}
}  // namespace arena
