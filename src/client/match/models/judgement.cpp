/*
 * Judges an attack routine in two passes: the three attackers are settled first, then each is set
 * against the strongest defender near his place, and the three verdict levels together give the
 * bonus. The attackers must be chosen in stage order, because each choice shortens the chain of
 * steps from which the next may come. Codes name positions, while slots index a team's parallel
 * arrays, and team.codes leads from one to the other. Nothing is kept between calls.
 */
#include "match/models/judgement.h"

#include <algorithm>
#include <cmath>

#include "base/Number.h"
#include "base/Text.h"

namespace match {
namespace {
using Codes = std::vector<int>;
using Chain = std::vector<Codes>;  // the steps by which the ball goes forward

enum JudgeOrder { chainByStarter = 1, oneChain, holdersFirst };
enum JudgeType { byStrength = 1, bySpeed, checkedByHighLine, beatenByHighLine, beatsHighLine };
constexpr int longPassRoutine = 1004, fullBonus = 20;
constexpr double defendersReach = 200;

bool hasCode(const Codes& codes, int code) { return std::ranges::find(codes, code) != codes.end(); }

// The result keeps the order of `wanted`, not that of the team, and strongest() lets the earlier
// of two equals win. The order of a routine's codes therefore settles ties.
Codes presentIn(Codes wanted, const Codes& codes) {
  std::erase_if(wanted, [&](int code) { return !hasCode(codes, code); });
  return wanted;
}

// "(1:8,9,10)-(2:13,14,15)"
Chain parseChain(std::string steps) {
  std::erase_if(steps, [](char c) { return c == '(' || c == ')'; });
  Chain chain;
  // A step without a colon is read whole, since npos + 1 is 0. The text above gives {8, 9, 10} and
  // {13, 14, 15}.
  for (const std::string& step : text::split(steps, "-"))
    chain.push_back(Numbers(step.substr(step.find(':') + 1)).values);
  return chain;
}

// Drops the steps up to and including the first that has the code, so the ball can't go back: {8,
// 9}, {13, 14}, {23} after 13 leaves {23}. A code that is on no step empties the chain, and then
// onChain() lets nobody through.
void narrowAfter(Chain& chain, int code) {
  auto step = std::ranges::find_if(chain, [code](const Codes& codes) { return hasCode(codes, code); });
  chain.erase(chain.begin(), step == chain.end() ? step : step + 1);
}

Codes onChain(Codes codes, const Chain& chain) {
  std::erase_if(codes, [&](int code) {
    return std::ranges::none_of(chain, [code](const Codes& step) { return hasCode(step, code); });
  });
  return codes;
}

// Leaves those who may start, and gives the chain that follows from them.
Chain chooseChain(const AttackRoutineInfo& routine, Codes& starters) {
  // Narrows the starters to the group if at least one of it is among them; otherwise they stay as
  // they were and the answer is false.
  auto prefer = [&starters](const Codes& group) {
    Codes present = presentIn(group, starters);
    if (!present.empty()) starters = present;
    return !present.empty();
  };
  // With `oneChain` the test stops before prefer(), so all the starters stay in the running.
  bool holders = routine.judgeOrder != oneChain && prefer({8, 9, 10});
  if (routine.judgeOrder != chainByStarter) return parseChain(routine.stepForward);
  // The alternatives belong to starters from 8 to 10, from 13 to 15, and to any others, in this
  // order. The resize turns a missing one into an empty text, so that the index below holds.
  auto alternatives = text::split(routine.stepForward, "；");
  alternatives.resize(3);
  // The second prefer() runs when the first found nobody, and narrows the starters as well as
  // choosing the chain.
  return parseChain(alternatives[holders ? 0 : prefer({13, 14, 15}) ? 1 : 2]);
}

// The best begins at strength 0 and must be beaten, so a slot of -1 comes back when nobody is
// there or nobody has a strength above 0. The count is of the slots offered, even those without a
// player.
Contender strongest(const JudgedTeam& team, const std::vector<int>& slots, const AttackRoutineInfo& routine, int stage,
                    bool attacks) {
  Contender best{.count = static_cast<int>(slots.size())};
  for (int slot : slots) {
    // The list of players may be shorter than the codes and points, whose sizes are the ones that
    // judge() checks.
    if (slot >= std::ssize(team.players) || !team.players[slot]) continue;
    int strength = team.players[slot]->getPlayerProperty(stage + 1, routine, attacks);
    if (strength > best.strength) best = {slot, strength, team.players[slot]->speed, best.count};
  }
  return best;
}

std::optional<std::array<Contender, 3>> chooseAttackers(const AttackRoutineInfo& routine, const JudgedTeam& team) {
  const std::array present{presentIn(routine.start.values, team.codes), presentIn(routine.execute.values, team.codes),
                           presentIn(routine.end.values, team.codes)};
  std::array<Contender, 3> chosen;
  auto choose = [&](int stage, const Codes& codes) {
    std::vector<int> slots;
    // The search finds a slot for each code, because the candidates were filtered by team.codes
    // before.
    for (int code : codes) slots.push_back(std::ranges::find(team.codes, code) - team.codes.begin());
    chosen[stage] = strongest(team, slots, routine, stage, true);
    return chosen[stage].slot >= 0;
  };
  Codes starters = present[startStage];
  Chain chain = chooseChain(routine, starters);
  if (!choose(startStage, starters)) return {};
  // The next stage starts from the steps behind the starter. If he stands on no step, the chain is
  // empty and the routine has no judgement.
  narrowAfter(chain, team.codes[chosen[startStage].slot]);

  if (!choose(executeStage, onChain(present[executeStage], chain))) return {};
  int carrier = team.codes[chosen[executeStage].slot];
  // With `oneChain` the carrier's own step stays open to the finisher; otherwise the finisher has
  // to come from a later one.
  if (routine.judgeOrder != oneChain) narrowAfter(chain, carrier);

  if (routine.judgeOrder == oneChain && hasCode({23, 24, 25}, carrier))
    chosen[endStage] = chosen[executeStage];  // a centre forward finishes it himself
  else if (!choose(endStage, onChain(present[endStage], chain)))
    return {};
  // The count that weighs in contest() takes in everybody the stage names and the team has, not
  // just those whom the chain left.
  for (int stage : {startStage, executeStage, endStage}) chosen[stage].count = present[stage].size();
  return chosen;
}

// Reach is measured on the board's plane, and a point at exactly 200 is outside. The points must
// number teamSize, which judge() makes sure of.
std::vector<int> slotsWithinReach(const JudgedTeam& team, BoardPoint point) {
  std::vector<int> slots;
  for (int slot = 0; slot < teamSize; slot++)
    if (std::hypot(team.points[slot].x - point.x, team.points[slot].z - point.z) < defendersReach)
      slots.push_back(slot);
  return slots;
}

// Each helper beyond the first contender adds a tenth of the strength, up to two helpers. An
// attacker of 105 with one helper counts 115.5; against a lone defender of 100 the margin is
// 0.155, a win. Below 0.1 the level stays open, however far behind he is, and the margin's sign
// tells who is ahead. The defender's total must not be 0, which holds for one whom strongest()
// picked.
Verdict contest(const Contender& attacker, const Contender& defender) {
  auto total = [](const Contender& side) { return side.strength * (1 + (std::min(side.count, 3) - 1) * 0.1); };
  double margin = (total(attacker) - total(defender)) / total(defender);
  if (margin >= 0.2) return {Verdict::completeWin, "完胜", "被压制", margin};
  if (margin >= 0.1) return {Verdict::win, "胜利", "被克制", margin};
  return {.margin = margin};
}
}  // namespace

std::string Verdict::text(bool coachAttacks) const {
  std::string words = coachAttacks ? attackText : defenceText;
  if (!margin) return words;
  // Rounds to a tenth of a per cent and turns the sign for the defending coach: a margin of 0.1554
  // reads 15.5% for one and -15.5% for the other.
  return words + number::toText(std::floor((coachAttacks ? *margin : -*margin) * 1000 + 0.5) / 10) + "%";
}

std::optional<Judgement> judge(const AttackRoutineInfo& routine, const JudgedTeam& attack, const JudgedTeam& defence) {
  // Slots run up to teamSize and index these arrays unchecked further on, so a side of another
  // size is turned away here.
  if (attack.codes.size() != teamSize || attack.points.size() != teamSize || defence.points.size() != teamSize)
    return {};
  auto attackers = chooseAttackers(routine, attack);
  if (!attackers) return {};
  const std::array defenders{routine.defendStartN, routine.defendExecuteN, routine.defendEndN};
  const std::array types{routine.startJudge, routine.executeJudge, routine.endJudge};
  Judgement result;
  for (int i : {startStage, executeStage, endStage}) {
    Judgement::Stage& stage = result.stages[i];
    stage.attacker = (*attackers)[i];
    // With "0" no defender is sought and the contender keeps slot -1, which judgeStage() takes as
    // an unguarded attacker unless the high line decides.
    stage.defended = defenders[i] != "0";
    if (stage.defended)
      stage.defender =
          strongest(defence, slotsWithinReach(defence, attack.points[stage.attacker.slot]), routine, i, false);
    stage.verdict = judgeStage(types[i], stage.attacker, stage.defender, defence.highLine);
  }
  const auto& [start, execute, end] = result.stages;
  result.bonus = bonusOf(start.verdict.level, execute.verdict.level, end.verdict.level);
  result.isLongPass = routine.id == longPassRoutine;
  return result;
}

// The order of the tests matters: the types that hang on the high line ignore both contenders, so
// they come before the test for a missing defender. Verdicts without a margin show their words
// alone.
Verdict judgeStage(int judgeType, const Contender& attacker, const Contender& defender, bool defendsHigh) {
  if (judgeType == beatsHighLine || judgeType == beatenByHighLine) {
    // A high line loses to `beatsHighLine` and a low one to `beatenByHighLine`; the other two
    // pairings suppress the attack.
    if (defendsHigh == (judgeType == beatsHighLine)) return {Verdict::completeWin, "战术完胜", "战术被压制"};
    return {Verdict::suppressed, "战术被压制", "战术完胜"};
  }
  if (judgeType == checkedByHighLine) {
    if (defendsHigh) return {Verdict::suppressed, "战术被克制", "战术胜利"};
    return {Verdict::win, "战术胜利", "战术被克制"};
  }
  if (defender.slot < 0) return {Verdict::completeWin, "对位完胜", "无人防守"};
  // A lead in speed of 10 or more, or of 5 to 9, settles the stage. A smaller or negative one,
  // like any other type, leaves it to strength.
  int lead = judgeType == bySpeed ? attacker.speed - defender.speed : 0;
  if (lead >= 10) return {Verdict::completeWin, "速度完胜", "速度完败"};
  if (lead >= 5) return {Verdict::win, "速度获胜", "速度被克制"};
  return contest(attacker, defender);
}

// The execute stage has to reach a level before its ladder counts at all. Both ladders are needed,
// since the lower can pay more: win, completeWin, win gives 4 on the upper but 10 on the lower, so
// the bonus is 10.
int bonusOf(Verdict::Level start, Verdict::Level execute, Verdict::Level end) {
  // By what else reaches the level: nothing, the start, the end, both.
  auto ladder = [&](Verdict::Level level, std::array<int, 4> steps) {
    return execute < level ? 0 : steps[(start >= level) + 2 * (end >= level)];
  };
  return std::max(ladder(Verdict::completeWin, {4, 8, 12, fullBonus}), ladder(Verdict::win, {2, 4, 6, 10}));
}

int shownPower(double base, bool coachAttacks) { return number::wrapToInt(coachAttacks ? base : base * 1.2); }

// Both views end at the same power: with a base of 1000 and a bonus of 12 the attacker goes from
// 1000 up by 120, while the opponent's 1200 goes down by 80.
int powerChange(double base, int bonus, bool coachAttacks) {
  return number::wrapToInt(base * (coachAttacks ? bonus : fullBonus - bonus) / 100);
}
}  // namespace match
