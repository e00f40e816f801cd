/*
 * Checks what the program remembers about the logged-in manager: his properties, players, bag,
 * squad, room, line-up and tutorial. Each test makes a TestTables and adds its rows before it
 * looks anything up, then feeds in records such as a server would send. The state sits in shared
 * objects reached with the<T>(), and the player and team objects come from the tables, so a change
 * made through one class is seen through the others. Many checks therefore compare object identity
 * or look at a second class after the call.
 */
#include "model/Bag.h"
#include "model/Dynamic.h"
#include "model/GuideProgress.h"
#include "model/Lineup.h"
#include "model/Manager.h"
#include "model/PlayerStatic.h"
#include "model/Room.h"
#include "model/Squad.h"
#include "model/TeamStatic.h"
#include "model/TestTables.h"

using testing::ElementsAre;
using testing::IsEmpty;

TEST(Account, PropertyUpdatesNameTheManagersFields) {
  TestTables tables;
  PropertyUpdatePacket packet;
  for (auto [name, value] : std::initializer_list<std::pair<const char*, Value>>{
           {"item1000", 5000}, {"roleLevel", 8}, {"nonsense", 1}, {"roleName", "新名"}}) {
    packet.propertyDatas.push_back(make<PropertyData>());
    packet.propertyDatas.back()->name = name;
    packet.propertyDatas.back()->value = value;
  }
  // Without a role there is nothing to write to, so the packet is refused. The same packet is
  // accepted after setManager, and the unknown name in it does no harm.
  EXPECT_FALSE(the<Manager>().update(packet));
  auto role = make<RoleVO>();
  // This id does not fit into 32 bits, so a narrowing on the way to Dynamic would show.
  role->id = 5000000000;
  the<Manager>().setManager(role);
  EXPECT_EQ(the<Dynamic>().managerId, 5000000000);
  EXPECT_TRUE(the<Manager>().update(packet));
  EXPECT_EQ(Quick::roleVO()->gold(), 5000);
  EXPECT_EQ(Quick::roleVO()->roleName, "新名");
  EXPECT_TRUE(the<Manager>().hasLevelUp);
}

TEST(Account, ItsPlayersAreTheTablesUntilAnotherLogsIn) {
  TestTables tables;
  tables.add("teamInfo", "team", {"id='101'"});
  tables.add("playerInfo", "player", {"id='1' nationMatchID='101' position='4' lockedOrNot='1' odd='1'", "id='2'"});
  tables.add("playerSkillInfo", "playerSkill", {"id='8' name='s'"});
  auto player = PlayerStatic::getPlayerById(1);
  EXPECT_THAT(TeamStatic::getTeamById(101)->playerIds[4], ElementsAre(1));
  // An unknown team gives an object with a default emblem instead of null, so callers can't tell
  // by the pointer whether the team exists.
  EXPECT_EQ(TeamStatic::getTeamById(7)->emblem, "WWD_cflag");
  EXPECT_THAT(tables.errors(), IsEmpty());

  PlayerDTO mine;
  mine.xmlPlayerId = 1;
  mine.lockedOrNot = 1;
  mine.playerLevel = 12;
  mine.position = 2;
  for (int id : {8, 9}) {
    mine.playerSkillVOs.push_back(make<PlayerSkillDTO>());
    mine.playerSkillVOs.back()->skillXmlId = id;
    mine.playerSkillVOs.back()->skillLevel = 3;
  }
  // The record is merged into the table's own object. Level and skills come from the record, the
  // position stays that of the table (4, not 2), and skill 9 is dropped because it has no row.
  EXPECT_EQ(PlayerStatic::updatePlayerVoByDto(mine), player);
  EXPECT_EQ(player->lockedOrNot, 0) << "the server's 1 means that he is the manager's";
  EXPECT_EQ(player->position, 4);
  ASSERT_EQ(player->playerSkillVOVec.size(), 1u);
  EXPECT_EQ(player->playerSkillVOVec[0].skillLevel, 3);
  // The player has his own copy of the skill; raising its level must leave the shared table row at
  // 0.
  EXPECT_EQ(PlayerStatic::getPlayerSkillById(8)->skillLevel, 0);

  // The clone has to copy the skills too, or a change to the copy would reach the player.
  auto copy = player->clone();
  copy->playerLevel = 1;
  copy->playerSkillVOVec[0].skillLevel = 1;
  EXPECT_EQ(player->playerLevel, 12);
  EXPECT_EQ(player->playerSkillVOVec[0].skillLevel, 3);

  TeamStatic::getTeamById(101)->playerIds[4].push_back(2);
  // The reset puts the table's values back into the same objects, so the pointer taken before
  // stays usable. The id 2 added by hand disappears from the team.
  resetAccount();
  EXPECT_EQ(player->lockedOrNot, 1);
  EXPECT_EQ(player->playerLevel, 1);
  EXPECT_THAT(player->playerSkillVOVec, IsEmpty());
  EXPECT_THAT(TeamStatic::getTeamById(101)->playerIds[4], ElementsAre(1));
}

TEST(Account, TheBagShowsAtMost999InACell) {
  TestTables tables;
  tables.add("itemInfo", "item", {});
  auto stack = [](int item, int amount) {
    auto made = make<MyBagDTO>();
    made->itemXmlId = item;
    made->amount = amount;
    return made;
  };
  auto cells = [] {
    std::vector<std::pair<int, int>> cells;
    for (auto& cell : *the<Bag>().cells()) cells.push_back({cell->itemXmlId, cell->amount});
    return cells;
  };
  Bag& bag = the<Bag>();
  // The answer of update is the change in the amount. It is given even before the list has come,
  // but no cells appear until fill.
  EXPECT_EQ(bag.update(*stack(1, 5)), 5);
  EXPECT_FALSE(bag.cells()) << "before the server's list";
  bag.fill({stack(1, 3), stack(2, 2500), stack(3, 0), stack(4, 1)});
  // 2500 is spread over cells of 999, 999 and 502; an amount of 0 gets no cell.
  EXPECT_THAT(cells(),
              ElementsAre(std::pair(1, 3), std::pair(2, 999), std::pair(2, 999), std::pair(2, 502), std::pair(4, 1)));
  EXPECT_EQ(bag.count(2), 2500);
  EXPECT_EQ(bag.count({1, 4, 9}), 4);
  // The record holds the new total, not a difference: 1200 - 2500 = -1300.
  EXPECT_EQ(bag.update(*stack(2, 1200)), -1300);
  EXPECT_THAT(cells(), ElementsAre(std::pair(1, 3), std::pair(2, 999), std::pair(2, 201), std::pair(4, 1)));
  // An amount of 0 removes the item, so when it returns it stands at the end and not in its old
  // place.
  bag.update(*stack(1, 0));
  bag.update(*stack(1, 6));
  EXPECT_THAT(cells(), ElementsAre(std::pair(2, 999), std::pair(2, 201), std::pair(4, 1), std::pair(1, 6)));
}

TEST(Account, PlayersAreFiledUnderTheTeamThatWasAskedFor) {
  TestTables tables;
  tables.add("teamInfo", "team", {"id='101'", "id='102'"});
  tables.add("playerInfo", "player",
             {"id='1' nationMatchID='101' position='4'", "id='2' nationMatchID='101' position='4'",
              "id='3' nationMatchID='102' position='1'", "id='4' nationMatchID='101' position='9'"});
  auto records = [](std::initializer_list<int> ids) {
    std::vector<Ref<PlayerDTO>> made;
    for (int id : ids) {
      made.push_back(make<PlayerDTO>());
      made.back()->xmlPlayerId = id;
    }
    return made;
  };
  auto ids = [](const std::vector<Ref<PlayerVO>>& players) {
    std::vector<int> ids;
    for (auto& player : players) ids.push_back(player->id);
    return ids;
  };
  auto nation = TeamStatic::getTeamById(101), world = TeamStatic::getTeamById(0);
  Squad& squad = the<Squad>();
  // The team has to be set before setPlayers, which files the players under it.
  squad.team = 101;
  squad.setPlayers(records({2, 77, 4, 1}));
  // Player 4 stays in the squad although his position 9 belongs to no line; he is just missing
  // from the team's lists.
  EXPECT_THAT(ids(squad.players), ElementsAre(2, 4, 1)) << "77 is nobody";
  EXPECT_THAT(nation->playerIdsWithoutFired[4], ElementsAre(2, 1));
  // Team 0 takes players of different nations. Filling it must leave the lists of team 101 alone.
  squad.team = 0;
  squad.setPlayers(records({3, 2}));
  EXPECT_THAT(world->playerIds[1], ElementsAre(3));
  EXPECT_THAT(nation->playerIdsWithoutFired[4], ElementsAre(2, 1));
  EXPECT_THAT(nation->playerIds[4], ElementsAre(1, 2));

  squad.setReserve(records({1}));
  // The move takes him out of the squad and the team's line at once, but the reserve keeps its old
  // content.
  EXPECT_EQ(squad.moveToReserve(*records({2})[0]), PlayerStatic::getPlayerById(2));
  EXPECT_THAT(ids(squad.players), ElementsAre(3));
  EXPECT_THAT(world->playerIds[4], IsEmpty());
  EXPECT_THAT(ids(squad.reserve), ElementsAre(1)) << "until the server is asked again";
  squad.moveFromReserve(*records({1})[0]);
  EXPECT_THAT(squad.reserve, IsEmpty());
  EXPECT_EQ(squad.moveFromReserve(*records({77})[0]), nullptr);
}

TEST(Account, NewPlayersAreCountedUntilTheyHaveBeenSeen) {
  TestTables tables;
  tables.add("teamInfo", "team", {"id='101'"});
  tables.add("playerInfo", "player", {"id='1' position='4' lockedOrNot='1'", "id='2' position='9'"});
  the<Manager>().setManager(make<RoleVO>());
  Quick::roleVO()->warTeamId = 101;
  auto team = TeamStatic::getTeamById(101);
  auto player = PlayerStatic::getPlayerById(1);
  Squad& squad = the<Squad>();
  RecruitPlayerDTO record;
  record.xmlPlayerId = 1;
  // Obtaining the same player twice must neither count him again nor list him twice.
  for (int time : {1, 2}) {
    EXPECT_EQ(squad.obtain(record), player);
    EXPECT_EQ(team->newRecruitPlayerCount, 1) << "time " << time;
    EXPECT_THAT(team->playerIds[4], ElementsAre(1)) << "time " << time;
  }
  EXPECT_TRUE(player->isNewRecruit && !player->lockedOrNot);
  record.xmlPlayerId = 77;
  EXPECT_EQ(squad.obtain(record), nullptr);
  record.xmlPlayerId = 2;
  EXPECT_TRUE(squad.obtain(record)) << "he plays in no line";
  EXPECT_EQ(team->newRecruitPlayerCount, 2);
  // The count falls from 2 to 0 by the first call for 1 and the call for 2. The second call for 1
  // and the unknown 77 must not push it below zero.
  for (int id : {1, 1, 2, 77}) squad.markSeen(id);
  EXPECT_FALSE(player->isNewRecruit);
  EXPECT_EQ(team->newRecruitPlayerCount, 0);
}

TEST(Account, ARoomStaysUntilItIsLeft) {
  TestTables tables;
  auto member = [](int position, const char* name) {
    auto made = make<MemberVO>();
    made->position = position;
    made->roleName = name;
    return made;
  };
  auto data = make<MatchDataVo>();
  data->members = {member(1, "a"), member(2, "b")};
  Room& room = the<Room>();
  // There is no match data yet, so this member is ignored; he must not turn up in the data set
  // next.
  room.addMemberInCompete(member(1, "nowhere"));
  room.initCompeteMatchData(data);
  // A newcomer replaces whoever has the same position.
  room.addMemberInCompete(member(2, "c"));
  EXPECT_EQ(data->getMember(2)->roleName, "c");
  auto team = make<MatchTeamVO>();
  team->mainPlayerVos.resize(11);
  team->benchPlayerVos.resize(5);
  room.initCompeteMatchMtatchTeam(team);
  // The 11 starters and 5 on the bench are put together in one array.
  EXPECT_EQ(data->palyerArray.size(), 16u);
  room.disposeRoomInfo(6);
  EXPECT_EQ(room.competeMatchData, data);
  room.disposeRoomInfo(1);
  EXPECT_EQ(room.competeMatchData, nullptr);
}

TEST(Account, ALineUpWithoutStartersHasNoPower) {
  TestTables tables;
  // No list at all means that nothing has been read; after an unusable value there is a list, but
  // an empty one.
  EXPECT_FALSE(the<Lineup>().mainPlayers);
  the<Lineup>().read(Value("nothing"));
  EXPECT_THAT(*the<Lineup>().mainPlayers, IsEmpty());
}

TEST(Account, TheTutorialResumesAfterItsLastStep) {
  TestTables tables;
  tables.add("xinshouInfo", "xinshou",
             {"id='1' group='1'", "id='1002' group='1'", "id='1145' group='1'", "id='2002' group='2'"});
  struct Case {
    int lastStep, roleLevel;
    std::set<int> finishedGroups;
    int resumed;
  };
  // A result of 0 means that no tutorial follows. Once group 1 is finished, the unknown step 500
  // simply leads to 501, without a row of that id, while 2001 gives 0 although row 2002 exists.
  for (const Case& test : std::initializer_list<Case>{{1001, 1, {}, 1002},
                                                      {500, 1, {}, 1},  // an unknown step: from the start
                                                      {500, 1, {1}, 501},
                                                      {1001, 11, {1}, 0},    // too far for a tutorial
                                                      {1001, 1, {1}, 1002},  // the first group goes on to its end
                                                      {1145, 1, {1}, 0},
                                                      {2001, 1, {1}, 0}}) {
    GuideProgress guide;
    guide.finishedGroups = test.finishedGroups;
    guide.resume(test.lastStep, test.roleLevel);
    EXPECT_EQ(guide.step, test.resumed) << test.lastStep << " at level " << test.roleLevel;
  }
}
