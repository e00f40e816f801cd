/*
 * Checks the real tables in ../content/tables instead of rows written for a test. The fixture
 * opens the folder, and each test then follows references from one table to another: players to
 * teams and skills, teams to routines and formations, tutorial steps to their successors, rewards
 * to items. A failure here usually points to a row in the data, so the messages carry the name of
 * the row or table.
 */
#include "model/AllTables.h"
#include "model/GuideProgress.h"
#include "model/TestTables.h"

using testing::Contains;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;

// The tables that come with the program.
struct Content : testing::Test {
  TestTables tables;
  // The member tables is built before this body runs, so the folder is opened after it. The path
  // is relative, so the tests must be started from a directory beside content.
  Content() { Quick::openTableFolder(std::filesystem::absolute("../content/tables")); }
};

TEST_F(Content, EveryTableLoadsWithoutAComplaint) {
  std::set<std::string> read;
  for (const auto& [name, count] : readAllTables()) {
    // An empty table counts as a failure, because a misspelt row name could look just like that.
    EXPECT_GT(count, 0u) << name;
    read.insert(name + ".xml");
  }
  // The opposite direction: a file that no row type reads is an error too.
  for (const auto& file : std::filesystem::directory_iterator("../content/tables"))
    EXPECT_TRUE(read.count(file.path().filename())) << file.path() << " is read by nobody";
  EXPECT_THAT(TestTables::errors(), IsEmpty());
}

TEST_F(Content, PlayersHaveWhatTheirRowsName) {
  auto stranger = PlayerStatic::getPlayerById(10001);  // stands for unknown players
  ASSERT_TRUE(stranger);
  EXPECT_EQ(stranger->nationMatchID, 0);
  for (const auto& player : rows<PlayerVO>()) {
    if (player == stranger) continue;
    SCOPED_TRACE(player->name);
    // The id is tested and not the pointer, since an unknown team also gives an object.
    EXPECT_TRUE(TeamStatic::getTeamById(player->nationMatchID)->id);
    EXPECT_TRUE(PlayerStatic::getPlayerSkillById(player->skillID));
    EXPECT_THAT(player->descriptionStr(), Not(IsEmpty()));
    EXPECT_THAT(player->getPlayerTypeStr(), Not(IsEmpty()));
    EXPECT_EQ(player->getPositionByConcretePosition(), player->position);
    // A combo of 0 means none. Any other must list the player in return, so the link holds in both
    // directions.
    for (int combo : player->combo.values)
      EXPECT_TRUE(!combo || ComboStatic::getComboVOById(combo)->players.has(player->id));
  }
  for (const auto& team : TeamStatic::showTeams())
    for (int line = 1; line <= 4; line++) EXPECT_THAT(team->playerIds[line], Not(IsEmpty())) << team->name;
}

TEST_F(Content, EveryFormationCanPlayEveryRoutine) {
  for (const auto& formation : rows<FormationVO>()) {
    for (const auto& routine : rows<AttackRoutineInfo>())
      EXPECT_THAT(routine->getStanceInfoVec(formation->id), Not(IsEmpty())) << formation->name << routine->name;
    for (const auto& stance : formation->getStanceInfoVec())
      for (int line : {1, 2}) {
        auto layout = FormationStatic::getFormationCoordinateDetail(formation->id, stance->id, line);
        ASSERT_TRUE(layout) << formation->name << stance->name;
        EXPECT_THAT(layout->positionDetails(), SizeIs(11));
      }
  }
}

TEST_F(Content, OpponentsCanPlay) {
  // Generic because TeamVO and PveTeamInfo share these field names. The ASSERT inside leaves just
  // the lambda, so the loops below go on with the next team.
  auto expectSuitable = [](const auto& team) {
    auto routine = FormationStatic::getAttackRoutineInfoById(team.defaultRoutineXmlId);
    ASSERT_TRUE(routine) << team.name;
    EXPECT_THAT(routine->getStanceInfoVec(team.defaultFormationXmlId),
                Contains(rowBy<&StanceInfo::id>(team.defaultStanceXmlId)))
        << team.name;
  };
  for (const auto& team : rows<TeamVO>()) expectSuitable(*team);
  EXPECT_THAT(rowsBy<&PveTeamInfo::type>(21), SizeIs(10));
  for (const auto& team : rows<PveTeamInfo>()) {
    expectSuitable(*team);
    EXPECT_THAT(team->teamPlayer(), SizeIs(11)) << team->name;
    EXPECT_TRUE(FormationStatic::getFormationCoordinateDetail(team->defaultFormationXmlId, team->defaultStanceXmlId,
                                                              team->defaultHighDefensive))
        << team->name;
    EXPECT_TRUE(RewardLibStatic::getInfoById(team->onceAward)) << team->name;
  }
}

// Even for a server that keeps the last step alone, and no finished groups.
TEST_F(Content, EachStepOfTheTutorialLeadsToTheNext) {
  auto resumed = [](int lastStep, int roleLevel) {
    GuideProgress guide;
    guide.resume(lastStep, roleLevel);
    return guide.step;
  };
  // Each step must resume at its id plus 1, and step 1155 closes the course with 0.
  for (const auto& row : rowsBy<&GuideCfgVO::group>(1))
    EXPECT_EQ(resumed(row->id, 6), row->id == 1155 ? 0 : row->id + 1);
  for (int story : {102, 103, 104, 105})  // heard once the course is over
    EXPECT_EQ(resumed(rowsBy<&GuideCfgVO::group>(story).back()->id, 6), 0) << story;
  // At level 11 the tutorial is not resumed, whatever the step.
  EXPECT_EQ(resumed(1024, 11), 0);
}

TEST_F(Content, RewardsAndRecipesNameItems) {
  // Ids are gathered by table first, so each is looked up once per table and a failure names the
  // table it came from.
  std::map<std::string, std::set<int>> items;
  for (const auto& row : rows<ItemLibVO>()) items["itemLibInfo"].insert(row->itemId);
  for (const auto& row : rows<CompositionInfo>()) items["compositionInfo"].insert({row->itemId, row->targetItemID});
  for (const auto& row : rows<RewardLibInfo>()) items["rewardLibInfo"].insert(row->itemId);
  for (const auto& row : rows<CommonTranscriptDropVO>()) items["commonTranscriptDropInfo"].insert(row->goodsId);
  for (const auto& row : rows<PriviewGiftInfo>()) items["priviewGiftInfo"].insert(row->itemID);
  for (const auto& row : rows<TacticsBookVO>()) items["tacticsBookInfo"].insert(row->itemId);
  for (const auto& row : rows<AchievementVO>())
    for (auto reward : row->cycleReward.items) items["achievementInfo"].insert(reward[1]);
  for (const auto& row : rows<WorldRewardVO>())
    for (auto reward : row->rewards.items) items["cuprewardInfo"].insert(reward[0]);
  for (const auto& row : rows<PlayerRecruitInfo>())
    items["playerRecruitInfo"].insert(row->needCardID.values.begin(), row->needCardID.values.end());
  for (const auto& row : rows<PlayerStarCardInfo>())
    items["playerStarCardInfo"].insert(row->cardId.values.begin(), row->cardId.values.end());
  for (const auto& [table, ids] : items)
    for (int id : ids) EXPECT_TRUE(ItemInfoCache::getItemVOById(id)) << table << ": " << id;
  for (const auto& item : rows<ItemVO>()) EXPECT_THAT(item->description, Not(IsEmpty())) << item->name;
}
