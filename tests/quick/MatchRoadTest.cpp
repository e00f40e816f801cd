/*
 * Checks what follows a match: which screen opens next and whether advice appears. The first test
 * asks screenAfter() directly with a hand-made match; the second runs matchEnd() on the shared
 * manager and result, which it changes from case to case.
 */
#include "model/Dynamic.h"
#include "model/Manager.h"
#include "quick/QuickTest.h"
#include "quick/matchRoad.h"
#include "runtime/Module.h"

struct MatchRoad : QuickTest {};

TEST_F(MatchRoad, LeadsToTheScreenThatSuitsTheMatch) {
  struct Case {
    int kind;
    bool award;
    int level, result;
    std::string module;
  };
  // A guess match and a cup match go to their own screens even with an award. A coach match goes
  // to the award first, and without one to its own screen at level 7 but to the main screen at
  // level 6.
  for (const Case& c : {Case{MatchTypeVO::GUESS_MATCH, true, 8, 1, "LeagueModule"},
                        {MatchTypeVO::DREAM_CUP_SIXTEEN_MATCH, true, 8, 1, "CupMatchGroupModule"},
                        {MatchTypeVO::PLAYER_FAN_MATCH, false, 8, 0, "PlayerFanModule"},
                        {MatchTypeVO::COACH_MATCH, true, 8, 1, "RewardModule"},
                        {MatchTypeVO::COACH_MATCH, false, 7, 1, "CoachMatchModule"},
                        {MatchTypeVO::COACH_MATCH, false, 6, 1, "MainScreenModule"},
                        {MatchTypeVO::FRIENDLY_MATCH, true, 8, 1, "RewardModule"},
                        {0, false, 8, -1, "MainScreenModule"}}) {
    CurrentMatch match;
    match.isBoss = true;
    // Kind 0 leaves the match without a type, which must still lead somewhere.
    if (c.kind) match.matchType = rowsBy<&MatchTypeVO::type>(c.kind).at(0);
    auto reward = make<RewardVO>();
    if (c.award) reward->rewardItems.push_back(make<RewardItemVO>());
    match.rewardVO = reward;
    auto next = Quick::screenAfter(match, c.level, c.result);
    EXPECT_EQ(next.module, c.module) << c.kind << " at level " << c.level;
    // The fan match case has the result 0 and passes on -1; the other screens get no result at
    // all.
    EXPECT_EQ(next.body["result"], next.module == "PlayerFanModule" ? Value(-1) : Value()) << "a draw isn't won";
    EXPECT_EQ(next.body["isBoss"], next.module == "CoachMatchModule" ? Value(true) : Value());
  }
}

TEST_F(MatchRoad, ALostMatchBringsAdviceOnce) {
  auto role = make<RoleVO>();
  the<Manager>().setManager(role);
  struct Case {
    int level, result;
    bool advised;
  };
  for (auto [level, result, advised] : {Case{6, -2, false}, {7, 1, false}, {7, -2, true}}) {
    role->roleLevel = level;
    the<Dynamic>().result = result;
    Quick::matchEnd();
    pass(1);
    EXPECT_EQ(find("btn1") != nullptr, advised) << "at level " << level;
    // Showing the advice uses the result up by setting it to 0, so it comes once. Without advice
    // the result stays as it was.
    EXPECT_EQ(the<Dynamic>().result, advised ? 0 : result);
  }
}
