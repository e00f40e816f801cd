/*
 * Sends records through the AMF3 encoder and decoder, and checks the small rules by which some of
 * them interpret their own fields. Decoding finds the type of a record by its alias, so
 * registerRecords() has to run before anything is decoded. The other tests fill records directly
 * and need no registry.
 */
#include <gmock/gmock.h>

#include "base/Text.h"
#include "codec/Amf3.h"
#include "model/registerRecords.h"
#include "model/wire/DailyQuestDTO.h"
#include "model/wire/LeagueRenderVO.h"
#include "model/wire/PlayerDTO.h"
#include "model/wire/RoleTitleDTO.h"
#include "model/wire/RoleVO.h"
#include "model/wire/WorldCupGroupVO.h"

// Behind "com.zant.war.", as the servers name them.
constexpr std::pair<const char*, const char*> serverRecords[] = {
    {"core.bean.", "MsgPacket CommandData PropertyData"},
    {"core.net.packet.", "PropertyUpdatePacket"},
    {"user.vo.", "UserVO RoleVO BloodVO RoleDTO RoleRecruitVO RoleMatchTalkVO OtherRoleVO"},
    {"team.vo.",
     "TeamVO MyFormationVo PlayerVO RecruitPlayerVO PlayerSkillVO MainCoachVO PlayerSearchVO PlayerTalkVO "
     "TrainingGroundVO PlayerTrainerVO TeamPlayerCountVO CoachSkillVO CoachVO MyTrainerVO ComparePlayerVO"},
    {"match.vo.",
     "MemberVO MatchTeamVO MatchDataVo RoundVO MatchBasisInfoVO MatchWareVO MatchPlayerVO StarWarRankVO FriendWarVO "
     "MatchVO MatchChestBeanVO MatchChestVO MatchSkillVO MatchExtraDataVO MatchExpendMoraleVO MatchEndingVO "
     "MatchWatchingSeatVO CupMemberVO"},
    {"guess.vo.",
     "LeagueRenderVO TeamPointVO GuessMatchVO GuessRankVO BetVO MatchVideoVO GuessFormationVO LastGuessMatchVO"},
    {"guess.model.", "GuessBet"},
    {"ballgamefan.vo.", "PlayerFanVO"},
    {"coachmatch.vo.", "CoachMatchVO CoachMatchRewardVO PveSweepVO LeagueVO"},
    {"gift.vo.", "MailVO GiftBagVO"},
    {"rank.vo.", "RankDataVO RankVO RankTypeVO"},
    {"activity.vo.", "MonthlyLoginRewardVO"},
    {"social.vo.", "MyFriendVO MailMessageVO FriendRequestVO ChatVO"},
    {"achievement.vo.", "DailyQuestVO"},
    {"bag.vo.", "MyBagVO ShopVO VIPShopVO GoldBallExchangeVO"},
    {"title.vo.", "RoleTitleVO"},
    {"system.vo.", "NoticeVO LoginNoticeVO ServerVO"},
    {"tactics.vo.", "RoleTacticsBookVO RoleBackUpVO"},
    {"trade.vo.", "TradeVO"},
    {"vip.vo.", "RoleVipVO"},
    {"worldcup.vo.", "WorldCupRoleVO WorldCupGroupVO AuditionVO AuditionTeamVO PreliminaryTeamVO PreliminaryVO"},
};

TEST(Records, AllTravelThereAndBack) {
  registerRecords();
  int count = 0;
  for (auto [area, names] : serverRecords)
    for (const auto& name : text::split(names, " ")) {
      SCOPED_TRACE(name);
      // The alias is the common prefix, the area and the name, for example
      // "com.zant.war.trade.vo.TradeVO". Without a registered type the test stops here, since
      // there is nothing to create.
      auto type = RecordTypes::byAlias("com.zant.war." + std::string(area) + name);
      ASSERT_TRUE(type);
      auto record = type->create();
      for (const Field& field : record->fields()) {
        // A field that takes numbers gets 1 or 2, by turns from record to record; one that refuses
        // them gets an empty list, and one that refuses both gets null. Values other than zero
        // make it visible when a field is lost on the way.
        bool filled = field.set(*record, Value(count % 2 + 1)) || field.set(*record, Value::list({}));
        EXPECT_TRUE(filled || field.set(*record, Value())) << field.name;
      }
      auto back = amf3::decode(amf3::encode(Value(record))).record<Record>();
      ASSERT_TRUE(back);
      EXPECT_TRUE(back->sameAs(*record));
      count++;
    }
  // Keeps the list complete: whoever adds or removes a name has to change this number as well.
  EXPECT_EQ(count, 87);
}

TEST(Records, ThePlayerOfTheServersIsNotTheModels) {
  registerRecords();
  // A plain map with an alias is written like a typed object, so this plays the server, including
  // a field that the record doesn't know.
  Ref<Map> sent = make<Map>();
  sent->alias = "com.zant.war.team.vo.PlayerVO";
  (*sent)["xmlPlayerId"] = 10101;
  (*sent)["unheardOf"] = 1;
  // The alias ends in PlayerVO but leads to PlayerDTO. The unknown field is passed over without
  // spoiling the one before it.
  auto player = amf3::decode(amf3::encode(Value(sent))).record<PlayerDTO>();
  ASSERT_TRUE(player);
  EXPECT_EQ(player->xmlPlayerId, 10101);
  // Nothing was sent for this field, so it keeps its default.
  EXPECT_EQ(player->maxLevel, 10);
}

TEST(Records, SayWhatTheyMean) {
  struct Prediction {
    int state, home, away, bet, result;
  };
  // The bet is compared with the outcome: 2:2 is a draw, so bet 0 is right and gives 1, bet 1 is
  // wrong and gives -1; 0:1 makes bet -1 right. State 1 gives 0 whatever the goals are, and so
  // does bet -2.
  for (auto [state, home, away, bet, result] :
       {Prediction{2, 2, 2, 0, 1}, {2, 2, 2, 1, -1}, {1, 2, 2, 0, 0}, {2, 1, 0, -2, 0}, {2, 0, 1, -1, 1}}) {
    LeagueRenderVO match;
    match.state = state;
    match.homeGoals = home;
    match.awayGoals = away;
    match.bet = bet;
    EXPECT_EQ(match.isGuessResult(), result);
  }

  WorldCupGroupVO final;
  final.homeId = 1;
  // This id doesn't fit into 32 bits, so it also shows that ids aren't cut on their way through
  // vsTf() and winTeamId().
  final.guestId = 5000000000;
  // Without goals the score is unknown and there is no winner, which must not be taken for 0:0.
  EXPECT_EQ(final.vsTf(1), "?:?");
  EXPECT_EQ(final.winTeamId(), 0);
  final.homeGoal = 1;
  final.guestGoal = 3;
  // The score is told from the side of the team asked for: the guest won, so its 3 comes first.
  EXPECT_EQ(final.vsTf(5000000000), "3:1");
  EXPECT_EQ(final.winTeamId(), 5000000000);

  RoleTitleDTO title;
  // From 24 hours on, days are counted and rounded up, so 25 hours are two days. Below that hours
  // are shown, -1 means for ever, and 0 gives no text.
  for (auto [hours, text] : std::initializer_list<std::pair<int, const char*>>{
           {24, "时效：1天"}, {25, "时效：2天"}, {23, "时效：23小时"}, {-1, "时效：永久"}, {0, ""}}) {
    title.leftHours = hours;
    EXPECT_EQ(title.getLeftDays(), text);
  }
}

TEST(Records, TasksStandByWhatCanBeDoneWithThem) {
  DailyQuestDTO::List tasks;
  // State 1 comes first, then 0, then 2, and the task in state 3 is left out. Ids are compared as
  // text, so "20" precedes "3" and "100" precedes "99".
  for (auto [id, state] : {std::pair{7, 2}, {99, 0}, {100, 0}, {5, 3}, {20, 1}, {3, 1}}) {
    auto task = tasks.emplace_back(make<DailyQuestDTO>());
    task->xmlId = id;
    task->currState = state;
  }
  std::vector<int> ids;
  for (const auto& task : DailyQuestDTO::sorted(tasks)) ids.push_back(task->xmlId);
  EXPECT_THAT(ids, testing::ElementsAre(20, 3, 100, 99, 7)) << "within a state by the digits of their ids";
}
