/*
 * Covers what happens when a match receives its two teams, and how an award is read from a loosely
 * filled map. The teams are told apart by comparing their roleId with the manager's id, and the
 * wares shown are those of the own team, with names from the item table. The award test needs no
 * match.
 */
#include "model/CurrentMatch.h"
#include "model/Dynamic.h"
#include "model/TestTables.h"

using testing::SizeIs;

namespace {
Ref<MatchTeamVO> teamOf(int64_t roleId) {
  auto team = make<MatchTeamVO>();
  team->roleId = roleId;
  team->matchWareVOs.push_back(make<MatchWareVO>());
  team->matchWareVOs[0]->wareId = 70001;
  return team;
}
}  // namespace

TEST(Match, TheManagersSideIsTheOneThatHeOwns) {
  TestTables tables;
  // This row has the id of the ware that teamOf() hands out, so the name expected below can only
  // come from the table.
  tables.add("itemInfo", "item", {"id='70001' name='战术卡' icon='7' description='d'"});
  tables.add("descriptionInfo", "description", {});
  the<Dynamic>().managerId = 5;
  auto mine = teamOf(5), other = teamOf(6);
  struct Case {
    Ref<MatchTeamVO> home, away, own;
  };
  // Either side may be null. In the last case the only team belongs to somebody else, so there is
  // no own team and there are no wares.
  for (const Case& c :
       {Case{mine, other, mine}, {other, mine, mine}, {nullptr, mine, mine}, {other, nullptr, nullptr}}) {
    CurrentMatch match;
    // Both start away from zero so that the sum below shows that setTeams() resets them.
    match.skillUseTime = match.skillCoolTime = 3;
    match.setTeams(c.home, c.away);
    EXPECT_EQ(match.myTeamVO, c.own);
    EXPECT_EQ(match.skillUseTime + match.skillCoolTime, 0);
    EXPECT_EQ(match.wares.empty(), !c.own);
    for (const auto& ware : match.wares) EXPECT_EQ(ware->wareName, "战术卡");
  }
}

TEST(Match, AnAwardMayLeaveOutAnything) {
  TestTables tables;
  auto none = RewardVO::read(Value::map({{"newLevel", 12}, {"oldLevel", 11}}));
  EXPECT_EQ(none->newLevel, 12);
  EXPECT_EQ(none->rewardType(), RewardVO::list);
  EXPECT_FALSE(none->hasItems());
  // The coach's part was not sent, yet it is an object with zeros and can be read without a null
  // check.
  EXPECT_EQ(none->mainCoachVO->newExp, 0);

  Value gold = Value::map({{"itemId", 1000}, {"num", 300}});
  auto some = RewardVO::read(Value::map({{"rewardItems", Value::list({gold, nullptr, gold})},
                                         {"cardRewardItems", Value::list({gold})},
                                         {"mainCoachVO", Value::map({{"newExp", 40}})},
                                         {"rewardTrainerVOs", Value::list({Value::map({{"trainerXmlId", 7}})})}}));
  EXPECT_EQ(some->rewardType(), RewardVO::cards);
  // The null between the two entries is dropped, so index 1 is the second gold entry.
  ASSERT_THAT(some->rewardItems, SizeIs(2));
  EXPECT_EQ(some->rewardItems[1]->num, 300);
  EXPECT_EQ(some->mainCoachVO->newExp, 40);
  EXPECT_EQ(some->rewardTrainerVOs.at(0)->trainerXmlId, 7);
}
