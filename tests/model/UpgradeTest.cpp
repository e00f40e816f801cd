/*
 * Checks training values and star upgrades against small tables written by each test, so the
 * expected numbers follow from the rows above them and not from the game's own tables.
 */
#include "model/TeamStatic.h"
#include "model/TestTables.h"
#include "model/table/PlayerStarLevelUpInfo.h"

namespace {
struct Upgrade : testing::Test {
  TestTables tables;
};
}  // namespace

TEST_F(Upgrade, ATrainingIsWorthWhatTheGroundIs) {
  tables.add("experienceUpInfo", "row", {"level='1' time='40'", "level='2' time='50'", "level='3' time='7'"});
  tables.add("diamondUpInfo", "row",
             {"minNumber='1' maxNumber='3' endDiamond='1'", "minNumber='4' maxNumber='8' endDiamond='2'"});
  struct Case {
    int level, experience, gold, first, fourth;
  };
  // The numbers fit time * (3 + 0.04 * level) for experience, rounded, and time * (5 + 0.5 *
  // level) for gold, cut: level 3 gives 7 * 3.12 = 21.84 and 7 * 6.5 = 45.5. Levels without a row
  // give 0.
  for (auto [level, experience, gold, first, fourth] :
       {Case{1, 122, 220, 8, 16},                          // 121.6
        Case{2, 154, 300, 10, 20}, Case{3, 22, 45, 1, 2},  // 21.84, 45.5, 1.4, 2.8
        Case{0, 0, 0, 0, 0}, Case{4, 0, 0, 0, 0}}) {
    EXPECT_EQ(TeamStatic::trainingExperience(level), experience) << level;
    EXPECT_EQ(TeamStatic::trainingGold(level), gold) << level;
    EXPECT_EQ(TeamStatic::trainingDiamonds(level, 1), first) << level;
    EXPECT_EQ(TeamStatic::trainingDiamonds(level, 4), fourth) << level;
  }
  EXPECT_EQ(TeamStatic::trainingDiamonds(1, 9), 0);
}

TEST_F(Upgrade, StarsAreAddedAsFarAsTheCardsGo) {
  std::string rows;
  // The row for star s prices the step from s to s + 1: 1, 1, 1, 2, 2, 2, 3, 3, 3, 4. Four cards
  // pay 1 + 1 + 1 and the next step needs 2.
  for (int star = 0; star < 10; star++)
    rows += std::string(star ? "/><playerStarLevelUp " : "") + "type='2' starLevel='1' costNumber='" +
            std::to_string(1 + star / 3) + "' costGold='100'";
  tables.add("playerStarLevelUpInfo", "playerStarLevelUp", {rows});
  struct Case {
    int stars, cards, count, taken;
  };
  for (auto [stars, cards, count, taken] :
       {Case{0, 0, 0, 0}, Case{0, 4, 3, 3}, Case{1, 100, 8, 17}, Case{9, 100, 0, 0}}) {
    auto steps = PlayerStarLevelUpInfoStatic::affordable(2, 1, stars, cards);
    EXPECT_EQ(steps.count, count) << stars;
    EXPECT_EQ(steps.cards, taken) << stars;
    EXPECT_EQ(steps.gold, 100 * count) << stars;
  }
}
