/*
 * Checks how an attack is judged in three stages and what follows from the result. The first tests
 * have judge pick an attacker and a defender for each stage from two made-up teams. The later ones
 * take the parts alone: judgeStage for one duel, bonusOf and powerChange for the gain, and
 * layOutTeam for places on the board.
 */
#include "match/models/judgement.h"
#include "model/TestTables.h"

using namespace match;

namespace {
// Strengths are shooting alone. Nobody stands within another's reach until a test puts him there.
class Judging : public testing::Test {
 protected:
  Judging() {
    tables.add("playerLevelUpInfo", "playerLevelUp", {});
    tables.add("playerStarLevelUpInfo", "playerStarLevelUp", {});
    routine.attackStart = routine.attackExecute = routine.attackEnd = "1";
    routine.defendStart = routine.defendExecute = routine.defendEnd = "1";
    routine.startJudge = routine.executeJudge = routine.endJudge = 1;
    plan(2, "9", "19", "24", "(1:9)-(2:19)-(3:24)");
  }
  // Slots stand 1000 apart and the teams 500 apart, so a duel has no defender unless a test moves
  // one closer.
  static JudgedTeam team(int z) {
    JudgedTeam made{.codes = {1, 3, 5, 8, 9, 13, 15, 19, 22, 24, 26}};
    for (int slot = 0; slot < teamSize; slot++) {
      made.players.push_back(make<PlayerVO>());
      made.players.back()->shoot = 100;
      made.points.push_back({slot * 1000, z});
    }
    return made;
  }
  void plan(int order, const char* start, const char* execute, const char* end, const char* steps) {
    routine.judgeOrder = order;
    routine.start = Numbers(start), routine.execute = Numbers(execute), routine.end = Numbers(end);
    routine.stepForward = steps;
  }

  TestTables tables;
  AttackRoutineInfo routine;
  JudgedTeam attack = team(0), defence = team(500);
};

TEST_F(Judging, ChoosesTheAttackersAlongTheChain) {
  const char* chain = "(1:8,9,10)-(2:13,14,15)-(3:19)-(4:22,24,26)";
  // With order 1 there are three chains, parted by the full-width semicolon, and the starter
  // decides which one applies. From "15,9" the 9 is taken although 15 is stronger, because the
  // first chain is tried first, and 22 then follows as its second link.
  const char* three = "(1:8,9)-(2:22)-(3:24)；(1:13,15)-(2:26)-(3:24)；(1:3)-(2:19)-(3:24)";
  attack.players[6]->shoot = 150;  // code 15
  const struct {
    const char* what;
    int order;
    const char *start, *execute, *end, *steps;
    std::vector<int> codes;
  } cases[] = {
      {"the strongest", 2, "9,15", "19", "24", chain, {15, 19, 24}},
      {"of equals the first in the list", 2, "9,8", "19", "26,22", chain, {9, 19, 26}},
      {"nobody behind the starter", 2, "13", "15,9,19", "24", chain, {13, 19, 24}},
      {"the end may lie behind the carrier", 2, "9", "19", "15,24", chain, {9, 19, 15}},
      {"a centre forward finishes", 2, "9", "24", "15", chain, {9, 24, 24}},
      {"holders first, in their own order", 3, "15,9,8", "19", "15,24", chain, {8, 19, 24}},
      {"the holders' chain", 1, "15,9", "19,26,22", "24", three, {9, 22, 24}},
      {"the midfielders' chain", 1, "3,13", "19,26,22", "24", three, {13, 26, 24}},
      {"the last chain", 1, "3,10", "26,22,19", "24", three, {3, 19, 24}},
      {"a starter outside the chain", 2, "3", "19", "24", chain, {}},
      {"nobody plays there", 2, "9", "19", "23,25", chain, {}},
      {"a missing chain", 1, "3", "19", "24", chain, {}},
  };
  // An empty list of codes stands for no judgement at all. In the third row 13 is in link 2, so 15
  // in the same link and 9 in link 1 are passed over for 19 in link 3.
  for (const auto& test : cases) {
    plan(test.order, test.start, test.execute, test.end, test.steps);
    std::vector<int> codes;
    if (auto result = judge(routine, attack, defence))
      for (const auto& stage : result->stages) codes.push_back(attack.codes[stage.attacker.slot]);
    EXPECT_EQ(codes, test.codes) << test.what;
  }
}

TEST_F(Judging, TheStrongestWithinReachDefends) {
  routine.defendStartN = "0";
  // This defender stands exactly on the starter, yet the "0" above keeps the first stage without a
  // defence.
  defence.points[1] = attack.points[4];
  // The carrier is at 7000,0. Slot 3 is 120 and 160 away, which makes exactly 200 and is already
  // out of reach, so its strength of 300 does not count. Slot 2 at 199 only helps slot 4.
  defence.points[2] = {7000, 199}, defence.points[3] = {7120, 160}, defence.points[4] = {6900, 0};
  defence.players[3]->shoot = 300, defence.players[4]->shoot = 110;
  defence.points[5] = attack.points[9];
  // An empty slot neither defends nor helps, even right beside the finisher.
  defence.players[5] = nullptr;
  const auto [start, execute, end] = judge(routine, attack, defence).value().stages;
  EXPECT_FALSE(start.defended);
  EXPECT_EQ(start.defender.slot, -1);
  EXPECT_EQ(execute.defender.slot, 4);
  // The helper adds a tenth: 110 becomes 121, and 100 / 121 is 0.826, which is 17.4% short.
  EXPECT_EQ(execute.verdict.text(true), "-17.4%");  // 100 against 110 and a helper
  EXPECT_EQ(end.defender.slot, -1);
  EXPECT_EQ(end.defender.count, 1);

  // With fewer points than players there is no judgement.
  defence.points.pop_back();
  EXPECT_FALSE(judge(routine, attack, defence));
}

TEST(Verdicts, FollowTheJudgeType) {
  // Rows name a count or speed only where it matters. A count of 5 gives 20%, the same as two
  // helpers would, and a count of 0 takes 10% off.
  auto player = [](int strength, int count = 1, int speed = 50) { return Contender{1, strength, speed, count}; };
  const struct {
    int type;
    Contender attacker, defender;
    bool high;
    int level;
    bool favoursAttack;
    const char *attack, *defence;
  } cases[] = {
      {1, player(1), {}, false, 3, true, "对位完胜", "无人防守"},
      {2, player(1), {}, false, 3, true, "对位完胜", "无人防守"},
      {1, player(120), player(100), false, 3, true, "完胜20%", "被压制-20%"},
      {1, player(110, 1, 99), player(100), false, 2, true, "胜利10%", "被克制-10%"},
      {1, player(100, 5), player(100), false, 3, true, "完胜20%", "被压制-20%"},
      {1, player(100, 0), player(100), false, 1, false, "-10%", "10%"},
      {1, player(100), player(100), false, 1, true, "0%", "0%"},
      {1, player(11234), player(10000), false, 2, true, "胜利12.3%", "被克制-12.3%"},
      {2, player(95, 1, 60), player(100), false, 3, true, "速度完胜", "速度完败"},
      {2, player(95, 1, 59), player(100), false, 2, true, "速度获胜", "速度被克制"},
      {2, player(95, 1, 55), player(100), false, 2, true, "速度获胜", "速度被克制"},
      {2, player(95, 1, 54), player(100), false, 1, false, "-5%", "5%"},
      {3, player(1), {}, false, 2, true, "战术胜利", "战术被克制"},
      {3, player(1), {}, true, 0, false, "战术被克制", "战术胜利"},
      {4, player(1), {}, false, 3, true, "战术完胜", "战术被压制"},
      {4, player(1), {}, true, 0, false, "战术被压制", "战术完胜"},
      {5, player(1), {}, false, 0, false, "战术被压制", "战术完胜"},
      {5, player(1), {}, true, 3, true, "战术完胜", "战术被压制"},
  };
  // Type 2 looks at speed first: 60 against 50 wins outright and 55 still wins, but 54 falls back
  // to strength, where 95 against 100 gives -5%. A tie of 0% goes to the attack. In types 3 to 5
  // the flag alone decides, and type 5 turns type 4 round.
  for (const auto& test : cases) {
    // The trace is the row number. It needs the loop variable to be a reference, as a copy would
    // lie outside the array.
    SCOPED_TRACE(&test - cases);
    Verdict verdict = judgeStage(test.type, test.attacker, test.defender, test.high);
    EXPECT_EQ(verdict.level, test.level);
    EXPECT_EQ(verdict.favoursAttack(), test.favoursAttack);
    EXPECT_EQ(verdict.text(true), test.attack);
    EXPECT_EQ(verdict.text(false), test.defence);
  }
}

TEST(Verdicts, EarnABonus) {
  const int cases[][4] = {{3, 3, 3, 20}, {0, 3, 3, 12}, {3, 3, 2, 10}, {2, 2, 2, 10}, {3, 3, 1, 8},
                          {1, 3, 2, 6},  {1, 3, 1, 4},  {3, 2, 0, 4},  {1, 2, 1, 2},  {3, 1, 3, 0}};
  // The order of the stages matters: 3, 3, 1 earns 8, but 3, 1, 3 earns nothing.
  for (auto [start, execute, end, bonus] : cases)
    EXPECT_EQ(bonusOf(Verdict::Level(start), Verdict::Level(execute), Verdict::Level(end)), bonus)
        << start << execute << end;
  // 10% of 999 is 99.9, and the fraction is dropped.
  EXPECT_EQ(powerChange(999, 10, true), 99);
  EXPECT_EQ(shownPower(1000, false), 1200);
  // The defence gets what the attack leaves of 20%: a bonus of 4 leaves 16% of 1000.
  EXPECT_EQ(powerChange(1000, 4, false), 160);
  EXPECT_EQ(powerChange(1000, 20, false), 0);
}

TEST(BoardLayout, ForwardsStayOnside) {
  for (int forward : {1, -1}) {
    BoardShape team{std::vector<Position>(teamSize, {510, 1500}), "4-4-2", forward > 0};
    BoardShape other{team.layout, "4-3-3", !team.left};
    team.layout[9] = {410, 477.5}, team.layout[10].y = 527.5;  // 300 and 250 into the other half
    auto against = [&](int lastBack) {
      // Slot 4 is the deepest back and the others stand 30, 60 and 90 nearer the halfway line at
      // 777.5.
      for (int slot = 1; slot <= 4; slot++) other.layout[slot].y = 777.5 + lastBack - 30 * (4 - slot);
      return layOutTeam(team, other);
    };
    EXPECT_EQ(against(280)[0], (BoardPoint{-722 * forward, 0}));
    // The forward at 300 is past the last back at 280, so he is set 40 short of him, at 240. The
    // second forward moves by the same 60, from 250 to 190. At 300 against 300 nobody moves.
    EXPECT_EQ(against(280)[9], (BoardPoint{240 * forward, 100 * forward}));
    EXPECT_EQ(against(280)[10].x, 190 * forward);
    EXPECT_EQ(against(300)[9].x, 300 * forward);
    other.formation = "";  // no backs: the halfway line holds them
    EXPECT_EQ(against(320)[9].x, -40 * forward);
  }
}
}  // namespace
