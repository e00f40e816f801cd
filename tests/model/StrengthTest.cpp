/*
 * Computes the strength of single players and of whole lineups, and checks the numbers against
 * sums worked out by hand. A player's current attributes are his own values plus what tables,
 * skills and the manager's possessions add; strength is then made from these according to the line
 * or slot he plays in. The fixture provides empty growth tables, and a test that needs rows adds
 * the table again. Many results depend on where a fraction is cut, so the order of the calculation
 * matters as much as its terms.
 */
#include "model/FormationStatic.h"
#include "model/Manager.h"
#include "model/PlayerStatic.h"
#include "model/Squad.h"
#include "model/TestTables.h"
#include "model/Trainers.h"
#include "model/power.h"

using testing::ElementsAre;

namespace {
// Growth tables that add nothing, and players whose attributes are what they are.
struct Strength : testing::Test {
  TestTables tables;
  Strength() {
    // A table that was never added throws when it is asked for, so even those that contribute
    // nothing must exist.
    for (auto name : {"playerLevelUpInfo", "playerStarLevelUpInfo", "skillLevelInfo", "teamAchievementInfo",
                      "playerComboInfo", "descriptionInfo", "teamInfo", "trainerInfo", "trainerComboInfo"})
      tables.add(name, "none", {});
  }

  // The attributes come in the order of the tie below: shoot, heading, dribbling, pass, steals,
  // intercept, save, aerial. Level, stars and everything else keep their defaults.
  static PlayerVO player(int line, const char* positions, std::array<int, 8> attributes) {
    PlayerVO player;
    player.position = line;
    player.concretePosition = Numbers(positions);
    std::tie(player.shoot, player.heading, player.dribbling, player.pass, player.steals, player.intercept, player.save,
             player.aerial) = std::tuple_cat(attributes);
    return player;
  }
};
}  // namespace

TEST_F(Strength, IsCutWhereTheServersCutIt) {
  // The exact sum is 773, that of the doubles 772.9999999999999.
  EXPECT_EQ(player(4, "10", {398, 13, 178, 154, 0, 84, 0, 0}).getFightingStrength(), 772);
  // A = 70, D = 30, O = 20: the line counts twice, the goalkeeper's own attributes three times.
  std::array<int, 8> attributes{100, 0, 20, 20, 0, 60, 5, 6};
  // 2 * 70 + 30 + 20. The midfielder below doubles O and the defender D.
  EXPECT_EQ(player(4, "10", attributes).getFightingStrength(), 190);
  EXPECT_EQ(player(3, "6", attributes).getFightingStrength(), 140);
  EXPECT_EQ(player(2, "2", attributes).getFightingStrength(), 150);
  // 70 + 30 + 20 for the common part and 3 * (5 + 6) for saving and aerial.
  EXPECT_EQ(player(1, "12", attributes).getFightingStrength(), 153);
}

TEST_F(Strength, DependsOnTheSlot) {
  // A centre back: A = 100, D = 83, O = 75 with all of him, reduced to whole numbers elsewhere.
  PlayerVO back = player(2, "2", {100, 100, 75, 75, 83, 83, 9, 9});
  struct Case {
    int slot, strength;
    const char* label;
  };
  for (auto [slot, strength, label] : {Case{4, 100 + 83 + 75 + 83, "DC"},  // his own
                                       Case{6, 80 + 66 + 60 + 66, "DC"},   // the same line
                                       Case{7, 60 + 49 + 45 + 45, "DC"},   // nobody's position, in midfield
                                       Case{24, 60 + 49 + 45 + 60, "DC"},  // in front
                                       Case{1, 60 + 49 + 45 + 15 + 15, "DC"}}) {
    EXPECT_EQ(back.getFightingStrength(true, true, slot), strength) << slot;
    EXPECT_EQ(back.GetFitPositionStrByFormatioinCoord(slot), label) << slot;
  }
  // With several positions the label follows the slot; a player who has only one shows that one
  // everywhere, as above.
  EXPECT_EQ(player(2, "2,3", {}).GetFitPositionStrByFormatioinCoord(6), "DR");
}

TEST_F(Strength, GrowsWithLevelStarsAndPassiveSkills) {
  // Rows are found by the player's quality and level. Two of them match quality 3 and level 5, and
  // the first one counts, so 7 is added and not 100.
  tables.add("playerLevelUpInfo", "playerLevelUp",
             {"type='3' playerLevel='5' shoot='7'", "type='3' playerLevel='5' shoot='100'",
              "type='3' playerLevel='10' shoot='20'"});
  // All sixty rows go into one string that closes and opens the elements itself. Each is worth one
  // point, so the sum tells how many rows were counted.
  std::string rows;
  for (int level = 0; level <= 5; level++)
    for (int star = 0; star < 10; star++) {
      if (level + star) rows += "/><playerStarLevelUp ";
      rows += "type='2' starLevel='" + std::to_string(level) + "' shoot='1'";
    }
  tables.add("playerStarLevelUpInfo", "playerStarLevelUp", {rows});
  tables.add("skillLevelInfo", "row", {"id='1' skillId='8' level='2' additions='90:5;1:3;1:4;9:50'"});

  PlayerVO forward = player(4, "10", {10});
  forward.quality = 3;
  forward.playerType = 2;
  forward.playerLevel = 5;
  EXPECT_EQ(forward.getCurShoot(), 10 + 7 + 1) << "no star is a row of its own";
  forward.starLevel = 2;
  forward.stars = 3;
  // Two full star levels of ten rows, then the rows for 0 to 3 stars: 20 + 4.
  EXPECT_EQ(forward.getCurShoot(), 10 + 7 + 24);
  forward.stars = 2000000000;  // whatever a server says
  // Too many stars count as all ten rows of their level. A star level that is too high counts as
  // all sixty rows, as the last of these checks shows.
  EXPECT_EQ(forward.getCurShoot(), 10 + 7 + 30);
  forward.starLevel = 2000000000;
  EXPECT_EQ(forward.getCurShoot(), 10 + 7 + 60);
  forward.starLevel = forward.stars = 0;

  PlayerSkillVO skill;
  skill.id = 8;
  skill.skillLevel = 2;
  forward.playerSkillVOVec = {skill};
  EXPECT_EQ(forward.getCurShoot(), 18) << "such a skill acts in matches only";
  forward.playerSkillVOVec[0].triggerMode = PlayerSkillVO::PASSIVE;
  // Key 90 adds 5 to every attribute. Key 1 is shoot and appears twice; the later value 4 replaces
  // the 3, so the sum is 9. Heading gets only the 5.
  EXPECT_EQ(forward.getCurShoot(), 18 + 9);
  EXPECT_EQ(forward.getCurHeading(), 5);

  // Level 10, and forty stars: those of the star levels 0 to 3.
  EXPECT_EQ(forward.getMax(PlayerVO::SHOOT), 86) << "79 times 1.1, cut";
}

TEST_F(Strength, IsRaisedByWhatTheManagerHas) {
  tables.add("teamAchievementInfo", "row", {"id='5' effects='1:2'"});
  tables.add("playerComboInfo", "playerCombo", {"id='7' reward='90:3;1:2'", "id='8' reward='1:100'"});
  tables.add("trainerInfo", "trainer", {"id='1'", "id='2'", "id='3'", "id='4'"});
  tables.add("trainerComboInfo", "trainerCombo",
             {"id='1' trainerIds='1;2' skillAddValue='1,5;90,3'", "id='2' trainerIds='1;4' skillAddValue='90,50'"});
  PlayerVO mine = player(4, "10", {});
  mine.combo = Numbers("7,9");
  // The combination is listed by the player, but the squad hasn't completed it yet, so it adds
  // nothing.
  EXPECT_EQ(mine.getCurShoot(), 0);

  the<Squad>().achievements = {5, 6};
  the<Squad>().combos = {7, 8};
  // The achievement gives 2 and combination 7 gives 3 to everything and 2 to shoot. Achievement 6
  // has no row, 8 isn't one of his combinations, and the squad doesn't have 9.
  EXPECT_EQ(mine.getCurShoot(), 2 + 5);
  EXPECT_EQ(mine.getCurPass(), 3);

  // All four trainers have the same status, but only the first three count. That completes trainer
  // combination 1, while combination 2 needs the fourth and would show up as 50.
  std::vector<Ref<MyTrainerVO>> trainers;
  for (int id = 1; id <= 4; id++) {
    trainers.push_back(make<MyTrainerVO>());
    trainers.back()->xmlId = id;
    trainers.back()->status = 1;
  }
  the<Trainers>().update(trainers);
  the<Manager>().mainCoachVO.addForward = 10;
  EXPECT_EQ(mine.getCurShoot(), 7 + 10 + 3) << "the fourth trainer doesn't count, and the last item that is meant does";
  EXPECT_EQ(mine.getCurShoot(false), 7) << "another manager's player";
  EXPECT_EQ(mine.getMax(PlayerVO::SHOOT), 11);

  // Squad, trainers and coach belong to the account and outlive a test, so they must all be gone
  // after the reset.
  resetAccount();
  EXPECT_EQ(mine.getCurShoot(), 0);
}

TEST_F(Strength, InAnAttackComesFromAFormula) {
  PlayerVO forward = player(4, "10", {55, 40, 1, 2, 4, 8, 0, 0});
  forward.speed = 50;
  // The digits name attributes in the order used by player(), and 9 is the speed.
  AttackRoutineInfo routine;
  routine.attackStart = "0";
  routine.attackExecute = "(1,2)*70%";
  routine.attackEnd = "(3,4,9)*11%";
  routine.defendStart = "5,6,9";
  EXPECT_EQ(forward.getPlayerProperty(1, routine), 0);
  // (55 + 40) * 0.7 is 66.5, which is cut.
  EXPECT_EQ(forward.getPlayerProperty(2, routine), 66);
  // The speed isn't added to the sum but scales it: (1 + 2) * 50 percent is 1.5, cut to 1. The 11
  // percent in the text has no effect.
  EXPECT_EQ(forward.getPlayerProperty(3, routine), 1) << "half of three, since his speed is 50";
  // Defending uses the other formula, a bare list. It is just summed, 4 + 8, and the 9 neither
  // adds to it nor halves it.
  EXPECT_EQ(forward.getPlayerProperty(1, routine, false), 12);
}

TEST_F(Strength, OfALineUp) {
  // The starters take the slots in the order of the layout: goalkeeper 1, defender 4, forward 24.
  // The fourth slot has no player and must be passed over.
  tables.add("formationCoordinateInfo", "formationCoordinate",
             {"id='3' formationId='1' stanceId='2' actionStyle='1' position='1:510,1450;4:510,1200;24:510,200;9:0,0'"});
  auto share = [](PlayerVO player) { return make<PlayerVO>(std::move(player)); };
  std::vector<Ref<PlayerVO>> starters = {share(player(1, "12", {0, 0, 0, 0, 0, 0, 81, 80})),
                                         share(player(2, "2", {10, 10, 20, 21, 60, 60, 0, 0})),
                                         share(player(4, "10", {90, 50, 30, 30, 5, 6, 0, 0}))};
  for (auto& player : starters) player->speed = 40;

  auto power = Quick::GetPowerValue(starters, 1, 2, 1);
  EXPECT_EQ(power.attack, (140 + 5460) / 450 + 200);
  EXPECT_EQ(power.organisation, (295 + 450) / 400 + 225);
  EXPECT_EQ(power.defence, (3240 + 39) / 450 + 200);
  EXPECT_EQ(power.goalkeeping, 80);
  // The speeds are divided by a full team of eleven, however few starters there are: 120 / 11
  // gives 10.
  EXPECT_EQ(power.speed, 120 / 11);

  // The goalkeeper has 3 * (81 + 80) = 483, the defender counts D twice and the forward A twice.
  // The halves in 20.5 and 5.5 are cut for each player before anything is added.
  int total = 483 + (10 + 60 + 20 + 60) + (78 + 5 + 30 + 78);
  EXPECT_EQ(Quick::GetTotalPowerValue(starters, 1, 2, 1), total);
  EXPECT_EQ(Quick::GetTotalPowerValue(starters, 3), total) << "without a stance the id is the layout's";
  // No layout has action style 2, and the result is zero rather than an error.
  EXPECT_EQ(Quick::GetTotalPowerValue(starters, 1, 2, 2), 0);
  EXPECT_EQ(Quick::GetPowerValue(starters, 1, 2, 2).attack, 0);
}

TEST(Formations, FitRoutines) {
  struct Case {
    const char* slots;
    std::vector<int> routines;
  };
  for (const auto& [slots, routines] :
       {Case{"1;3;4;5;13;14;12;16;24;22;26", {1000, 1004}},  // no link between the lines
        Case{"1;2;3;5;6;9;13;15;12;16;24", {1000, 1002, 1004, 1005}},
        Case{"1;2;3;5;6;4;14;19;24;11;7", {1004}},                // three players are too few
        Case{"1;2;3;5;6;4;14;19;24;23;18", {1004, 1005}},         // five
        Case{"1;2;3;5;6;13;14;19;24;23;18", {1002, 1004, 1005}},  // six, but nobody on the wings
        Case{"1;2;3;4;5;6;7;11;17;21;12", {}}}) {
    FormationCoordinateVO layout;
    layout.position = Layout(slots);
    std::vector<int> fitting;
    // Routine 1001 is asked for as well, though it fits none of these layouts.
    for (int routine : {1000, 1001, 1002, 1004, 1005})
      if (layout.isMatchAttackRoute(routine)) fitting.push_back(routine);
    EXPECT_EQ(fitting, routines) << slots;
  }
}
