/*
 * Plays matches between a client without screens and the server, and checks line-ups, skills,
 * leaving, fees and rewards. The server announces each package of frames by its path; the fixture
 * fetches and parses it, so tests can compare what the frames show with what the server answered
 * or stored. Wishes kept in the account fix length, seed, seat and result, and must be changed
 * before a match is opened. Some tests skip the socket and call the arena, the answers or the
 * simulation directly.
 */
#include "device/Http.h"
#include "match/models/package.h"
#include "model/RewardVO.h"
#include "model/table/PveTeamInfo.h"
#include "model/wire/MainCoachVO.h"
#include "model/wire/MatchBasisInfoVO.h"
#include "model/wire/MatchDataVo.h"
#include "model/wire/MatchEndingVO.h"
#include "model/wire/MatchExtraDataVO.h"
#include "model/wire/MatchVO.h"
#include "socket/ConnectionTest.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/arena/Desk.h"
#include "standin/arena/Reward.h"

namespace {
// A client that only talks, and parses the packages that it is told of.
struct Arena : ConnectionTest {
  // Refers to the server's own account, so tests see its changes at once and can also alter it
  // behind the client's back.
  Account& account = server.account("demo");
  std::map<int, Listener> listeners;
  match::ParsedMatch parsed;
  std::optional<arena::Result> result;
  Scope scope;

  Arena() {
    for (int command : {1102, 1503, 1507, 1508, 1509, 1511, 1513, 1514, 1518, 1520, 1524, 1525, 1526, 1540, 9002, 9005,
                        9006, 9008, 9024})
      login.game.addMsgListener(command, handler<&Listener::on>(&listeners[command]));
    // Must be set before a match starts, or the packages announced first would be missed.
    listeners[9002].also = [this](const Value& match) { fetch(match.record<MatchVO>()->matchPath); };
    logIn();
    // A length of 900 gives 1800 parsed frames, because the parsed numbering runs twice as fast as
    // the server's.
    account.get<arena::Wishes>() = {.frames = 900, .seed = 1, .seat = 0, .result = "win"};
  }
  // The answer arrives later, so the frames can be read only after the test has run on. A package
  // that cannot be parsed fails the test with its path.
  void fetch(const std::string& path) {
    http::get(path, {}, scope, [this, path](http::Response response) {
      EXPECT_NO_THROW(match::addPackage(parsed, path, response.body, false)) << path;
    });
  }
  // Ends with the match announced but its clock not yet started. Entries other than kickOff get a
  // longer run, 6 instead of 1, before the teams are there.
  void open(arena::Room::Entry entry, int type = 1010) {
    arena::open(account, {.type = type,
                          .opponent = arena::sideOf(people().back()),
                          .entry = entry,
                          .onEnd = [this](const arena::Result& ended) { result = ended; }});
    run(entry == arena::Room::kickOff ? 1 : 6);
  }
  Value last(int command) { return listeners[command].heard.empty() ? Value() : listeners[command].heard.back(); }
  // Clears old replies first, so the one returned belongs to this request. The third argument
  // names the command under which the reply comes if it differs from the one sent. A request
  // without a reply stops the test at at(0), which is why requests expected to stay unanswered use
  // sendData.
  Value ask(int command, const Value& data = "", int answer = 0) {
    listeners[answer ? answer : command].heard.clear();
    login.game.sendData(command, data);
    run(0.1);
    return listeners[answer ? answer : command].heard.at(0);
  }
  // Slots 0 to 10 are the home side and 11 to 21 the away side, so the tenth away player is at 11
  // + 9.
  int starterAt(int slot, int frame) { return parsed.data.getPlayersByFrame(frame)->players.at(slot).XmlPlayerId; }
};

TEST_F(Arena, WhatTheCoachSavesAndDoesShowsInTheMatch) {
  open(arena::Room::paired);
  auto team = last(1507).record<MatchTeamVO>();
  ASSERT_TRUE(team);
  auto twice = make<MatchTeamVO>(*team);
  // The same player in two places makes the line-up invalid, and the server must refuse it. The
  // change is made in a copy to keep the real team intact for the next request.
  twice->mainPlayerVos[3] = twice->mainPlayerVos[4];
  EXPECT_EQ(ask(1508, twice), Value(false));
  std::swap(team->mainPlayerVos[9], team->benchPlayerVos[4]);
  EXPECT_EQ(ask(1508, team), Value(true));
  EXPECT_EQ(ask(1509)[0], Value(true));
  run(20);
  EXPECT_EQ(starterAt(9, 1), team->mainPlayerVos[9]->playerXmlId);
  Value id = parsed.data.matchId;
  EXPECT_EQ(ask(9006, id)[2].toInt(), 1) << "the clock waits for the client";

  // The clock stood at 1 until now; this is the client's word that it is ready.
  ask(1518);
  // The morale is taken before the skill is used, to compare it with frame 301 at the end.
  int skill = parsed.header->homeSkills.at(0)->skillId, morale = parsed.data.Frames.back().HomeMorale;
  auto used = ask(1513, Value::list({skill, 10})).record<MatchExtraDataVO>();
  ASSERT_TRUE(used->isSuccess);
  EXPECT_EQ(used->expendMoraleVO->endFrame, 300);
  // The first use has spent the morale, so a second one shortly after is refused with a reason.
  EXPECT_EQ(ask(1513, Value::list({skill, 12})).member("msg").toText(), "士气不足");
  for (auto [frame, allowed] : {std::pair{20, true}, {400, false}, {920, true}, {1830, false}})
    EXPECT_EQ(ask(1520, frame).member("isSuccess").toBool(), allowed) << frame;

  std::swap(team->mainPlayerVos[5], team->benchPlayerVos[2]);
  EXPECT_EQ(ask(1508, team), Value(true));
  EXPECT_EQ(last(1524)[0].member("playerXmlId").toInt(), team->mainPlayerVos[5]->playerXmlId);
  // Remembered now, since the swap below puts the other player back into this place of the local
  // team.
  int cameOn = team->mainPlayerVos[5]->playerXmlId;
  std::swap(team->mainPlayerVos[5], team->benchPlayerVos[2]);
  EXPECT_EQ(ask(1508, team), Value(false)) << "who went off stays off";

  run(130);
  // The skill ends at frame 300, and the next package shows its cost and the substitute.
  EXPECT_EQ(parsed.data.getFrameInfoByFrame(301)->HomeMorale, morale - used->expendMoraleVO->expendHomeMorale);
  EXPECT_EQ(starterAt(5, 301), cameOn);
  EXPECT_EQ(std::ssize(parsed.data.Frames), 1800);
  ASSERT_TRUE(result);
  EXPECT_EQ(last(9024).member("hostScore").toInt(), result->goals);
  EXPECT_EQ(last(1511).toInt(), 6);
  EXPECT_EQ(ask(1102).member("matchState").toInt(), 0);
}

TEST_F(Arena, TheWorldChampionGetsWhatTheFinalsShow) {
  login.game.addMsgListener(3605, handler<&Listener::on>(&listeners[3605]));
  auto coach = Answers::now(2301, account, {}).record<MainCoachVO>();
  // The record is changed in place, which also counts for the server's coach.
  coach->addForward = coach->addMidfield = coach->addBack = coach->addGoal = 2000;  // nobody beats him
  double diamonds = account.count(1001);
  for (int visit = 0; visit < 3; visit++) ask(3605, -1);
  EXPECT_EQ(account.count(1001), diamonds + 3000);
}

TEST_F(Arena, TheFeeOfACupComesBackAsItWasPaid) {
  constexpr int forDiamonds = 3002;
  account.role->item1001 = 20, account.role->item1009 = 60;
  (*Answers::find(2100))(forDiamonds, account);
  EXPECT_EQ(account.count(1001), 0);
  EXPECT_EQ(account.count(1009), 30);
  (*Answers::find(2101))(forDiamonds, account);
  EXPECT_EQ(account.count(1001), 20);
  EXPECT_EQ(account.count(1009), 60);
}

TEST_F(Arena, TheAwaySideHasItsOwnLineUpSkillsAndScore) {
  // Seat 1 makes him the guest. His line-up, skills and goals must then be found in the away half
  // of the messages and frames.
  account.get<arena::Wishes>().seat = 1;
  open(arena::Room::searching, 1000);
  run(1);
  auto team = last(1507).record<MatchTeamVO>();
  ASSERT_TRUE(team);
  EXPECT_EQ(team->roleId, account.role->id);
  EXPECT_EQ(last(1503)[1].record<MatchDataVo>()->members.back()->roleId, account.role->id);
  std::swap(team->mainPlayerVos[9], team->benchPlayerVos[4]);
  EXPECT_EQ(ask(1508, team), Value(true));
  EXPECT_EQ(ask(1509)[2].record<MatchTeamVO>()->roleId, account.role->id);
  run(2);
  EXPECT_EQ(starterAt(11 + 9, 1), team->mainPlayerVos[9]->playerXmlId);

  ask(1518);
  auto used = ask(1513, Value::list({parsed.header->awaySkills.at(0)->skillId, 10})).record<MatchExtraDataVO>();
  ASSERT_TRUE(used->isSuccess);
  EXPECT_GT(used->expendMoraleVO->expendAwayMorale, 0);
  EXPECT_EQ(ask(1520, 20).member("roleId").toInt64(), account.role->id);
  run(130);
  ASSERT_TRUE(result);
  EXPECT_TRUE(result->won()) << "a wish is his, wherever he plays";
  EXPECT_EQ(last(9024).member("awayScore").toInt(), result->goals);
}

TEST_F(Arena, ASavedRoutineIsPlayedWithAndSkillsRunOut) {
  auto powersAt = [this](int frame) {
    auto info = parsed.data.getFrameInfoByFrame(frame);
    return std::pair(info->HomePower, info->AwayPower);
  };
  arena::Side own = arena::sideOf(account);
  // This is the base for the figures below.
  ASSERT_EQ(own.power, 5600) << "as his line-up shows it, although no client has told of his bonuses";
  own.team->routineXmlId = 1005;
  own.team->matchSkillVOs.at(0)->target = 2;
  arena::open(account,
              {.type = 1010, .opponent = arena::sideOf(people().front()), .entry = arena::Room::kickOff, .own = own});
  run(1);
  ask(1518);
  auto [home, away] = powersAt(1);
  auto used = ask(1513, Value::list({own.team->matchSkillVOs[0]->skillId, 10})).record<MatchExtraDataVO>();
  // The skill is aimed at the opponent, so the power it reports is lower than the away side had at
  // frame 1.
  EXPECT_LT(used->power, away);
  auto saved = make<MatchTeamVO>(*own.team);
  saved->routineXmlId = 1000;
  ASSERT_EQ(ask(1508, saved), Value(true));
  run(70);
  EXPECT_EQ(home, 5600);
  // Home has gained a fifth through the new routine, 5600 × 1.2 = 6720, while the guests are still
  // weakened. By frame 1000 the skill has run out and they have their old power back, but the
  // routine goes on.
  EXPECT_EQ(powersAt(302), std::pair(6720, used->power));
  EXPECT_EQ(powersAt(1000), std::pair(6720, away));
  EXPECT_EQ(parsed.header->homeOriginalTeamPower, 5600);
}

TEST_F(Arena, TheWeakestLineUpWinsItsLesson) {
  // Without the wish for a win, the victory has to come from the lesson itself.
  account.get<arena::Wishes>() = {};
  arena::Side weak = arena::sideOf(account);
  weak.power = 1;
  sim::Play play(arena::setupOf(account, {.home = weak, .away = arena::sideOf(people().front()), .isLesson = true}));
  play.playUntil(sim::Match::all);
  EXPECT_GT(play.score[0], play.score[1]);
}

TEST_F(Arena, TheRoadRisesAndEachClubPlaysWithItsTablePower) {
  Account& beginner = server.account("newcomer");
  beginner.createCoach("周子墨", "1001");
  int before = 0;
  for (const auto& club : rows<PveTeamInfo>()) {
    ASSERT_EQ(arena::sideOf(beginner, *club).power, club->teamForce) << club->id;
    // The exchange returns the power of the club before and stores this one, so the table must
    // rise strictly from row to row.
    EXPECT_GT(club->teamForce, std::exchange(before, club->teamForce)) << club->id;
  }
}

TEST_F(Arena, HeFindsBackIntoHisMatchAndMayLeaveIt) {
  open(arena::Room::kickOff);
  ask(1518);
  run(30);
  auto basis = ask(1102).record<MatchBasisInfoVO>();
  EXPECT_EQ(basis->matchState, 4);
  // This request is answered under another command, 1503.
  EXPECT_EQ(ask(1501, 1010, 1503)[0].toInt(), 1010);

  // Drops what was parsed, as after a restart; the path in the reply to 9005 has to bring the
  // match back.
  parsed = {};
  listeners[9005].also = [this](const Value& joined) { fetch(joined[1].toText()); };
  int frame = ask(9005, basis->matchId)[0].toInt();
  EXPECT_GT(frame, 150);
  // The server's frame is doubled to get the number in the parsed data.
  EXPECT_TRUE(parsed.data.getFrameInfoByFrame(2 * frame));
  EXPECT_EQ(match::packageName(ask(9008, Value::list({basis->matchId, 1, 0}))[0].toText()).index, 1);
  // Asking for a package beyond the last gives true instead of a path.
  EXPECT_EQ(ask(9008, Value::list({basis->matchId, 99, 0})), Value(true));

  ask(1526, basis->matchId);
  ASSERT_TRUE(result);
  // Leaving a match of type 1010 plays it to its end with the wished result. The same command in
  // type 1000, below, counts as giving up and loses.
  EXPECT_TRUE(result->won());
  EXPECT_EQ(parsed.data.Frames.back().SpecialFrame, 10);
  EXPECT_EQ(parsed.data.Scores.back().HomeTeamGoals, result->goals);

  parsed = {};
  open(arena::Room::kickOff, 1000);
  ask(1526, parsed.data.matchId);
  EXPECT_TRUE(result->gaveUp && result->lost());
}

TEST_F(Arena, ARewardIsGivenOnce) {
  double gold = account.count(ItemVO::GOLD);
  arena::reward(account, {.goals = 1}, {.experience = 5000, .items = {{ItemVO::GOLD, 300}}});
  run(0.1);
  EXPECT_GT(RewardVO::read(last(1514))->newLevel, 8);
  // Taking the reward with 2 doubles it, 300 to 600. The next request finds nothing left.
  EXPECT_EQ(ask(1540, 2)[0]["num"].toInt(), 600);
  EXPECT_EQ(ask(1540, 1).size(), 0u);
  EXPECT_EQ(account.count(ItemVO::GOLD), gold + 600);

  arena::reward(account, {.goals = 1}, {.cards = arena::Prize::Items(4, {ItemVO::GOLD, 1})});
  EXPECT_EQ(ask(1525, Value::list({2, 1})).toInt(), ItemVO::GOLD);
  // The second choice of a single card brings nothing, so the gold has grown by 600 + 1 only.
  login.game.sendData(1525, Value::list({3, 1}));
  run(0.1);
  EXPECT_EQ(account.count(ItemVO::GOLD), gold + 601);
  // -1 turns over the remaining three cards, one gold each: 601 + 3 = 604.
  EXPECT_EQ(ask(1525, Value::list({-1, 1})).toInt(), -1);
  EXPECT_EQ(account.count(ItemVO::GOLD), gold + 604);

  // Ten diamonds don't buy hundreds.
  arena::reward(account, {.goals = 1}, {.items = {{ItemVO::DIAMOND, 750}}});
  login.game.sendData(1540, 2);
  run(0.1);
  // The doubling was refused and must not have used up the reward, which is still there in its
  // single amount.
  EXPECT_EQ(ask(1540, 1)[0]["num"].toInt(), 750);
}
}  // namespace
