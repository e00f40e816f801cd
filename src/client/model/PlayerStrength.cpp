/*
 * Computes a player's attributes and the strengths made from them. getCur() adds growth and the
 * bonuses of squad, manager and trainers to the table value, while getMax() does a similar sum for
 * a player at his limits. strengthOf() weighs eight such values by line, and takes a function for
 * them so that current, maximal and slot-adjusted values share one formula. getPlayerProperty()
 * instead sums the attributes that an attack routine names.
 */
#include "base/Number.h"
#include "base/Text.h"
#include "model/Manager.h"
#include "model/PlayerVO.h"
#include "model/Squad.h"
#include "model/Trainers.h"
#include "model/table/PlayerLevelUpInfo.h"
#include "model/table/PlayerStarLevelUpInfo.h"

// The servers compute with the same formulas: doubles in this order, cut where they are cut here.

int PlayerVO::growth(int attribute, int level, int starLevel, int stars) const {
  int gain = 0;
  auto levelRow = firstOf(rowsBy<&PlayerLevelUpInfo::playerLevel>(level),
                          [this](const PlayerLevelUpInfo& row) { return row.type == quality; });
  if (levelRow) gain += levelRow->attribute(attribute);
  for (const auto& [i, group] : PlayerStarLevelUpInfoStatic::groupsOf(playerType)) {
    // Stopping here relies on the groups coming in ascending order of star level.
    if (i > starLevel) break;
    // Star levels already passed count with all their rows, the current one only up to his stars.
    // At star level 2 with 3 stars, groups 0 and 1 give rows 0 to 9, and group 2 gives rows 0 to
    // 3.
    int last = i == starLevel ? std::min(stars, 9) : 9;
    for (int j = 0; j <= last && j < static_cast<int>(group.size()); j++) gain += group[j]->attribute(attribute);
  }
  for (const PlayerSkillVO& skill : playerSkillVOVec) {
    if (skill.triggerMode != PlayerSkillVO::PASSIVE) continue;
    if (auto row = skill.getSkillLevelInfo()) gain += row->additions.of(attribute);
  }
  return gain;
}

int PlayerVO::getCur(int number, bool myTeam) const {
  if (number < SHOOT || number > AERIAL) return 0;
  Squad& squad = the<Squad>();
  int value = attribute(number) + growth(number, playerLevel, starLevel, stars) + squad.achievementBonus(number);
  for (int id : combo.values) value += squad.comboBonus(number, id);
  // Achievements and combinations count for players of others too; only these two bonuses are held
  // back.
  if (myTeam) value += the<Manager>().lineBonus(number) + the<Trainers>().bonus(number);
  return value;
}

int PlayerVO::getMax(int number) const {
  int sum = attribute(number) + growth(number, maxLevel, maxStarLevel(), 9) + the<Manager>().lineBonus(number);
  // A tenth on top, then cut: 105 becomes 115.5 and so 115.
  return number::wrapToInt(sum * 1.1);
}

namespace {
// `value` gives the attributes by their number.
template <class ValueOf>
int strengthOf(int line, ValueOf value) {
  double attack = value(Attributes::SHOOT) * 0.7 + value(Attributes::HEADING) * 0.3;
  double defence = value(Attributes::INTERCEPT) * 0.5 + value(Attributes::STEALS) * 0.5;
  double organisation = value(Attributes::DRIBBLING) * 0.5 + value(Attributes::PASS) * 0.5;
  // The part that suits the line counts twice. With attack 100, defence 40 and organisation 60, a
  // forward has 300 and a back 240.
  double total = attack + defence + organisation;
  switch (line) {
    case PlayerVO::POSITION_FORWARD:
      return number::wrapToInt(total + attack);
    case PlayerVO::POSITION_MIDDLE:
      return number::wrapToInt(total + organisation);
    case PlayerVO::POSITION_BACK:
      return number::wrapToInt(total + defence);
    default:
      return number::wrapToInt(total + value(Attributes::SAVE) * 3 + value(Attributes::AERIAL) * 3);
  }
}
}  // namespace

int PlayerVO::getFightingStrength(bool myTeam, bool isOnFormationView, int slot) const {
  if (!isOnFormationView) return strengthOf(position, [&](int number) { return getCur(number, myTeam); });
  int line = getPositionCategoryByCoor(slot);
  // Full value in a position that he can play, 0.8 when the slot is at least in the line of his
  // first position, otherwise 0.6.
  double fit = concretePosition.has(GetFormationCoordPosition(slot)) ? 1
               : line == getPositionByConcretePosition()             ? 0.8
                                                                     : 0.6;
  // Weighed by the line of the slot, not his own. Each attribute is cut before the weighing: 99 at
  // 0.8 counts as 79.
  return strengthOf(line, [&](int number) { return static_cast<int>(getCur(number, myTeam) * fit); });
}

int PlayerVO::getMaxFightingStrength() const {
  return strengthOf(position, [this](int number) { return getMax(number); });
}

int PlayerVO::getPlayerProperty(int phase, const AttackRoutineInfo& routine, bool isAttack) const {
  const std::string& formula = phase == 1   ? (isAttack ? routine.attackStart : routine.defendStart)
                               : phase == 2 ? (isAttack ? routine.attackExecute : routine.defendExecute)
                                            : (isAttack ? routine.attackEnd : routine.defendEnd);
  auto parts = text::split(formula, "*");  // "(1,4)", "70%"
  std::string list = parts[0];
  // The brackets are taken off only when a factor follows; a formula without "*" is a bare list.
  if (parts.size() > 1) list = list.size() > 2 ? list.substr(1, list.size() - 2) : "";
  int sum = 0;
  for (int number : Numbers(list).values) sum += getCur(number);
  if (parts.size() == 1) return sum;
  int percent = number::toInt(parts[1].substr(0, parts[1].find('%')));
  // "(1,4)*70%" with shoot 100 and pass 61 gives 161 * 70 / 100 = 112, cut. A factor of 11 stands
  // for his speed as the percentage. The wider type keeps the product from overflowing before the
  // division.
  return static_cast<int64_t>(sum) * (percent == 11 ? speed : percent) / 100;
}
