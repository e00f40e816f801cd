/*
 * Follows substitutions from the draft, through saving and the server's answer, to the own team of
 * the current match. save() yields the pairs to send, and answer() says whether the oldest
 * unanswered save took effect; substitute() brings in changes that the server made itself. The
 * current match is shared by the process, so each test begins with a new team, and the fixture
 * clears it at the end.
 */
#include "model/CurrentMatch.h"
#include "model/OwnLineup.h"
#include "model/TestTables.h"

namespace {
// The goalkeepers are 1 and 13.
struct Substitutions : testing::Test {
  using Ids = std::vector<int>;
  TestTables tables;
  OwnLineup own;
  // Stands for a copy of the lineup that a screen is still changing. OwnLineup does not hold it,
  // so it is passed to substitute() to be brought up to date as well.
  MatchLineup editing;

  Substitutions() {
    tables.add("playerInfo", "player", {"id='1' position='1'", "id='13' position='1'", "id='2' position='2'"});
    begin({1, 2, 3}, {11, 12, 13});
  }
  ~Substitutions() override { the<CurrentMatch>().myTeamVO = nullptr; }

  static Ref<MatchPlayerVO> entry(int id) { return make<MatchPlayerVO>(id); }
  static Ids ids(const MatchLineup::Players& players) {
    Ids all;
    for (const auto& player : players) all.push_back(player->playerXmlId);
    return all;
  }
  // Every call makes a new team object, which is what starting another match looks like to
  // OwnLineup.
  static void begin(const Ids& starters, const Ids& bench) {
    auto team = the<CurrentMatch>().myTeamVO = make<MatchTeamVO>();
    for (int id : starters) team->mainPlayerVos.push_back(entry(id));
    for (int id : bench) team->benchPlayerVos.push_back(entry(id));
    team->formationXmlId = 101;
  }
  // Each pair is the player who comes on, then the one who goes off. The result has the pairs in
  // the order in which they would be sent.
  std::vector<Ids> save(const std::vector<std::pair<int, int>>& exchanges) {
    MatchLineup& draft = own.newDraft();
    draft.formationId = 102;
    for (auto [on, off] : exchanges) draft.substitute(entry(on), entry(off));
    std::vector<Ids> pairs;
    auto body = own.save();
    for (const auto& pair : body->exchangePlayerVos) pairs.push_back(ids(pair));
    return pairs;
  }
};
}  // namespace

TEST_F(Substitutions, AreSentOnceWithTheGoalkeepersFirst) {
  // The goalkeepers' exchange was made second but is sent first.
  EXPECT_EQ(save({{11, 3}, {13, 1}}), (std::vector<Ids>{{13, 1}, {11, 3}}));
  // The first save has no answer yet, but its pairs must not be sent again, so only the new one
  // appears.
  EXPECT_EQ(save({{12, 2}}), (std::vector<Ids>{{12, 2}})) << "also while the first is unanswered";
  // Answers are matched to saves in order: the first accepts 13 and 11, the second 12.
  own.answer(true);
  EXPECT_EQ(ids(own.wentOff()), (Ids{1, 3}));
  own.answer(true);
  EXPECT_EQ(ids(own.wentOff()), (Ids{1, 3, 2}));
  EXPECT_EQ(the<CurrentMatch>().myTeamVO->formationXmlId, 102);
  EXPECT_TRUE(save({}).empty());
  EXPECT_FALSE(own.substitute(entry(12), entry(2), editing)) << "the server tells of one that is known";
}

TEST_F(Substitutions, ThatAreRefusedLeaveNoTrace) {
  save({{11, 3}});
  own.answer(false);
  // A new draft starts from the team, which a refused save hasn't changed; the formation is 101
  // again for the same reason.
  EXPECT_EQ(ids(own.newDraft().mainPlayerIds), (Ids{1, 2, 3}));
  EXPECT_EQ(own.draft().formationId, 101);
  EXPECT_TRUE(own.wentOff().empty());
}

// In every case 11 for 3 is saved and set aside, something else happens, and then an acceptance
// arrives. It may still count, as after a second setAside(), or come too late, as after a refusal,
// an accepted newer save or a new match.
TEST_F(Substitutions, ThatWereSetAsideCountOnlyOnceAccepted) {
  struct Case {
    const char* name;
    std::function<void()> meanwhile;
    Ids starters;
  } cases[] = {
      {"nothing", [] {}, {1, 2, 11}},
      {"another message", [&] { own.setAside(); }, {1, 2, 11}},
      {"a refusal", [&] { own.answer(false); }, {1, 2, 3}},
      {"a newer save",
       [&] {
         save({{12, 2}});
         own.answer(true);
       },
       {1, 12, 3}},
      {"a substitution by the server", [&] { own.substitute(entry(12), entry(2), editing); }, {1, 12, 11}},
      {"a new match",
       [] {
         begin({1, 5, 6}, {7});
       },
       {1, 5, 6}},
  };
  for (auto& [name, meanwhile, starters] : cases) {
    SCOPED_TRACE(name);
    begin({1, 2, 3}, {11, 12, 13});
    save({{11, 3}});
    own.setAside();
    // Once set aside, the save no longer shows in a new draft, although its answer is still to
    // come.
    EXPECT_EQ(ids(own.newDraft().mainPlayerIds), (Ids{1, 2, 3}));
    meanwhile();
    own.answer(true);
    // With the server's substitution both changes hold: 12 takes the place of 2, and the late
    // acceptance puts 11 in the place of 3.
    EXPECT_EQ(ids(own.newDraft().mainPlayerIds), starters);
  }
}

TEST_F(Substitutions, ByTheServerReachEveryCopy) {
  editing = own.newDraft();
  own.draft().substitute(entry(12), entry(3));
  editing.substitute(entry(11), entry(3));
  EXPECT_TRUE(own.substitute(entry(11), entry(2), editing));
  // The draft had 12 on for 3, which doesn't clash with 11 for 2, so both stand.
  EXPECT_EQ(ids(own.draft().mainPlayerIds), (Ids{1, 11, 12}));
  EXPECT_EQ(ids(own.draft().benchPlayerIds), (Ids{2, 3, 13}));
  // The editing copy had 11 on for 3. A player can't be on twice, so that exchange is undone
  // before 11 replaces 2.
  EXPECT_EQ(ids(editing.mainPlayerIds), (Ids{1, 11, 3})) << "it had the same player on for another";
  EXPECT_EQ(ids(own.wentOff()), Ids{2});
}

TEST_F(Substitutions, ThatThePlaybackHasHeardFirstStillReachTheBench) {
  // The starters already have 11 in the place of 2, while the bench still lists 11. Only the bench
  // is left to change, and the call still reports something new.
  begin({1, 11, 3}, {11, 12});
  EXPECT_TRUE(own.substitute(entry(11), entry(2), editing));
  EXPECT_EQ(ids(own.draft().mainPlayerIds), (Ids{1, 11, 3}));
  EXPECT_EQ(ids(own.draft().benchPlayerIds), (Ids{2, 12}));
  EXPECT_EQ(ids(own.wentOff()), Ids{2});
}

TEST_F(Substitutions, EndWithTheirMatch) {
  save({{11, 3}});
  begin({1, 5, 6}, {7});
  // This answer belongs to a save of the previous match and must not touch the new team.
  own.answer(true);
  EXPECT_EQ(ids(own.newDraft().mainPlayerIds), (Ids{1, 5, 6}));
  EXPECT_TRUE(own.wentOff().empty());
}
