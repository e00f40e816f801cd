/*
 * Runs an edited lineup through settle() and groups of players through completeCombos(), against
 * small tables that each test adds itself. The first test sets formation, stance, routine and
 * line, then looks at what settle() returned and at the ids that it left in the lineup. The second
 * looks only at the ids of the combinations that come back and at their order.
 */
#include "model/EditedLineup.h"
#include "model/TestTables.h"
#include "model/table/ComboVO.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct Lineups : testing::Test {
  TestTables tables;
};
}  // namespace

TEST_F(Lineups, TakeAStanceThatSuitsFormationAndRoutine) {
  // Each entry is a slot number and its coordinates. The coordinates are all zero because only the
  // set of slots matters here: the wings layout suits routine 1000, the other one routine 1002.
  const std::string noWings = "3:0,0;13:0,0;14:0,0;19:0,0;24:0,0;23:0,0;18:0,0", wings = "13:0,0;12:0,0;24:0,0",
                    none = "1:0,0";
  auto layout = [](int formation, int stance, int line, const std::string& slots) {
    return "id='" + std::to_string(stance * 10 + line) + "' formationId='" + std::to_string(formation) +
           "' stanceId='" + std::to_string(stance) + "' actionStyle='" + std::to_string(line) + "' position='" + slots +
           "'";
  };
  tables.add("attackRoutineInfo", "attackRoutine", {"id='1000'", "id='1002'"});
  // Formation 2 has the stances 999 and 1000 because their order as text differs from that as
  // numbers: "1000" comes before "999", so 1000 is the first.
  tables.add(
      "stanceInfo", "stance",
      {"id='11' formationId='1'", "id='12' formationId='1'", "id='999' formationId='2'", "id='1000' formationId='2'"});
  tables.add("formationCoordinateInfo", "formationCoordinate",
             {layout(1, 11, 1, wings), layout(1, 11, 2, wings), layout(1, 12, 1, noWings), layout(2, 999, 1, none),
              layout(2, 1000, 1, none)});
  struct {
    int formation, stance, routine, line, settledStance, settledRoutine;
    bool found;
    EditedLineup::Occasion occasion = EditedLineup::standing;
  } cases[] = {{1, 11, 1000, 1, 11, 1000, true},
               {1, 11, 1000, 2, 11, 1000, true},
               {1, 12, 1000, 1, 11, 1000, true},
               {1, 11, 1002, 1, 12, 1002, true},
               {1, 11, 1002, 2, 12, 1002, false},   // that stance has no layout with
                                                    // the high line
               {1, 12, 7, 1, 11, 1000, true},       // nobody knows the routine
               {2, 11, 1002, 1, 1000, 1000, true},  // none suits: the first by its text
               {2, 999, 1002, 1, 999, 1000, true},
               {3, 11, 1000, 1, 11, 1000, false},
               {2, 11, 1002, 1, 1000, 1002, true, EditedLineup::beforeMatch},  // the routine stays
               {1, 11, 1002, 1, 11, 1002, true, EditedLineup::inMatch},        // so does an unsuitable stance
               {1, 999, 1002, 1, 11, 1000, true, EditedLineup::inMatch},       // a new formation: the first routine
               {2, 11, 1002, 1, 1000, 1000, true, EditedLineup::inMatch}};
  // Each case starts from a fresh lineup, since settle() writes its choice back into the fields.
  // Formation 3 has no stance at all, so there the ids stay as they were and nothing is returned.
  for (const auto& c : cases) {
    EditedLineup lineup;
    lineup.occasion = c.occasion;
    lineup.formationId = c.formation;
    lineup.useStanceId = c.stance;
    lineup.useAttackStyleId = c.routine;
    lineup.hightPostion = c.line;
    EXPECT_EQ(lineup.settle() != nullptr, c.found) << c.formation << " " << c.stance << " " << c.routine;
    EXPECT_EQ(lineup.useStanceId, c.settledStance) << c.formation << " " << c.stance << " " << c.routine;
    EXPECT_EQ(lineup.useAttackStyleId, c.settledRoutine) << c.formation << " " << c.stance << " " << c.routine;
  }
}

TEST_F(Lineups, CompleteCombinations) {
  tables.add("playerComboInfo", "playerCombo",
             {"id='5' players='10001,10003'", "id='6' players='10001,10003,9002'", "id='7' players='9002,10003'"});
  auto player = [](int id, const char* combos) {
    auto player = make<PlayerVO>();
    player->id = id;
    player->combo = Numbers(combos);
    return player;
  };
  auto complete = [](std::vector<Ref<PlayerVO>> players) {
    std::vector<int> ids;
    for (const auto& combo : ComboStatic::completeCombos(players)) ids.push_back(combo->id);
    return ids;
  };
  // The ids 99 and 0 have no row in the table. They must be passed over and not end up as empty
  // entries in the result.
  auto one = player(10003, "5,6,7,99"), two = player(10001, "5,6"), three = player(9002, "0,6,7");
  EXPECT_THAT(complete({one}), IsEmpty());
  EXPECT_THAT(complete({one, two}), ElementsAre(5));
  // Combination 6 is listed by both players but also needs 10001, so only 7 is complete.
  EXPECT_THAT(complete({three, one}), ElementsAre(7));
  // All three players list 6, yet it comes once, and the order is that of the ids and not of the
  // players.
  EXPECT_THAT(complete({three, two, one}), ElementsAre(5, 6, 7));
}
