/*
 * Checks how match packages are named, read and joined into one growing match. The add helper
 * appends bare frame texts, and addArchive goes through a whole zip with its header and
 * statistics. Each record becomes two played frames, so record n ends at frame 2n, and most
 * expected frame numbers follow from that. A package has to start at the record after the last one
 * held.
 */
#include "base/FormatError.h"
#include "codec/ZipFile.h"
#include "match/models/clock.h"
#include "match/models/package.h"
#include "match/samplePackage.h"
#include "model/TestTables.h"

using namespace match;
using sample::framesText, sample::record, sample::stillRecords;
using testing::ElementsAre, testing::FieldsAre, testing::SizeIs;

namespace {
class Packages : public testing::Test {
 protected:
  Packages() {
    // Special frames are numbered by row, counting from one: the "12_9" in the records means row
    // 12, the goal, and "2_9" the row with repair1. Rows must not be moved.
    const std::string plain = "name='x'";
    tables.add("specialFrames", "specialFrame",
               {plain, "repair1='1'", plain, plain, plain, plain, plain, plain, plain, plain, plain, "name='进球'"});
    tables.add("trainerInfo", "trainer", {"id='1000' skill='基本'", "id='1001' skill='猛攻' useMoralePerAction='40'"});
    tables.add("descriptionInfo", "description", {});
  }
  void add(int first, const std::string& text) {
    appendFramesText(data, {52, data.packageIndex + 1, first, 0}, text, rows<SpecialFrame>());
  }
  void addArchive(int frame, std::map<std::string, std::string> bySuffix, bool recorded = true) {
    std::string number = std::to_string(frame), base = "52_" + number + "_" + number + "_" + number;
    std::map<std::string, std::string> files{{base + ".txt", framesText(record())}};
    for (auto& [suffix, text] : bySuffix) files[base + suffix] = text;
    addPackage(parsed, "http://host/a_b/" + base + ".txt", zipFile(files), recorded);
  }
  // Frames are found by their distance from the first one held, and at() throws when the number is
  // past the end.
  const MatchFrameInfo& at(int frame) { return data.Frames.at(frame - data.Frames.front().FrameIndex); }
  const MatchPfInfo& playerAt(int frame) { return at(frame).FrameDataArray[22]; }

  TestTables tables;
  ParsedMatch parsed;
  MatchDataInfo& data = parsed.data;
};
}  // namespace

TEST(MatchClock, CountsASecondAFrame) {
  MatchHead head{.HalfEndFrames = 2800, .HalfAddFrames = 100, .PenaltyFrame = 7200};
  // Frame 7 is blank when skipping, since only multiples of five are shown. Up to 2800 the frame
  // is the second; after that the 100 added frames are taken off, so 2805 gives 2705 seconds, or
  // 45:05. Beyond 7200 the text is the penalty label.
  for (auto [frame, needSkip, text] : {std::tuple{5, true, "00:05"},
                                       {7, true, ""},
                                       {7, false, "00:07"},
                                       {2800, true, "46:40"},
                                       {2805, true, "45:05"},
                                       {6850, true, "112:30"},
                                       {7201, true, "点球"}})
    EXPECT_EQ(outPutTime(frame, head, needSkip), text) << frame;
  head.TimeRate = 0.5;
  EXPECT_EQ(outPutTime(30, head), "01:00");
}

TEST(PackagePaths, OnlyTheWebAndTheMatchFolderAreOpened) {
  EXPECT_THAT(packageName("http://a_b/5000000052_3_301_450.txt"), FieldsAre(5000000052, 3, 301, 450));
  // Numbers that the name does not have are read as 0.
  EXPECT_THAT(packageName("x_2"), FieldsAre(0, 2, 0, 0));
  EXPECT_TRUE(isInMatchFolder("assets/match/dll/data/1_1_1_2700.txt"));
  // The third kind of check is a path that starts in the match folder and climbs out of it.
  for (auto path : {"/etc/passwd", "assets/match/../../store", "assets/Language.txt", "file:///1_1_1_2.txt",
                    "https://a/1_1_1_2.txt", ""})
    EXPECT_FALSE(isInMatchFolder(path) || isWebAddress(path)) << path;
}

TEST_F(Packages, EachRecordIsPlayedAsTwoFrames) {
  add(1, framesText(record("1000,680$4", "100,50$T$7$3$119_5") + record("10,-4$9", "-3,2.5$Y$8$3$-127") +
                    record("500,0$1", "200,0$F$0$0$121", "2_9$,")));
  // A new package starts with absolute positions again. The halfway frame 7 still joins it to the
  // last: 297 and 301 give 299. A height of NaN is read as 0.
  add(4, framesText(record("1500,680$NaN", "301,60.5")));
  // X, Y, height, skill, action, orientation, show state, direction
  EXPECT_THAT(playerAt(1), FieldsAre(100, 50, 0, 0, 0, 0, 0, 0));
  // Frame 1 has no record before it and takes the position of frame 2, while the action belongs to
  // frame 2 alone.
  EXPECT_THAT(playerAt(2), FieldsAre(100, 50, 0, 0, 119, 5, 'T', 3));
  EXPECT_THAT(playerAt(3), FieldsAre(98.5, 51.25, 0, 8, -127, 0, 'Y', 3));
  EXPECT_THAT(playerAt(4), FieldsAre(97, 52.5, 0, 0, -127, 0, 'Y', 3));
  EXPECT_THAT(playerAt(5), FieldsAre(297, 52.5, 0, 0, 121, 0, 'F', 0)) << "a cut";
  EXPECT_THAT(playerAt(7), FieldsAre(299, 56.5, 0, 0, 0, 0, 0, 0)) << "between two packages";
  EXPECT_THAT(playerAt(8), FieldsAre(301, 60.5, 0, 0, 0, 0, 0, 0));
  EXPECT_THAT(at(3).ball(), FieldsAre(1005, 678, 6.5, 0, 0, 0, 0, 0));
  // A cut has no halfway value either: the height is 1 at once and not 5, the mean of 9 and 1.
  EXPECT_EQ(at(5).ball().High, 1);
  EXPECT_EQ(at(8).ball().High, 0);
  EXPECT_EQ(at(5).SpecialFrame, 0);
  EXPECT_EQ(std::tuple(at(6).SpecialFrame, at(6).specialFramePlayerId, at(6).ShowType), std::tuple(2, 9, 1));
  EXPECT_EQ(data.FullFrames, 5400);
  EXPECT_EQ(data.HomeTeamManager, 5000000001);
  EXPECT_FALSE(data.getFrameInfoByFrame(0) || data.getFrameInfoByFrame(9));
}

TEST_F(Packages, MoraleAndPowerStayUntilTheyChange) {
  auto with = [](const char* information) { return record("0,0", "0,0", information); };
  // An empty value or a missing part keeps the level before it. The third record names only the
  // away power, so 3, 5, 2, 1 becomes 3, 5, 2, 4.
  add(1, framesText(with("0$3,$2,1") + with("0$3,5") + with("0$$,4")));
  using Levels = std::array<int, 4>;
  std::vector<Levels> seen;
  for (auto& frame : data.Frames)
    seen.push_back({frame.HomeMorale, frame.AwayMorale, frame.HomePower, frame.AwayPower});
  EXPECT_THAT(seen, ElementsAre(Levels{3, 0, 2, 1}, Levels{3, 0, 2, 1}, Levels{3, 5, 2, 1}, Levels{3, 5, 2, 1},
                                Levels{3, 5, 2, 4}, Levels{3, 5, 2, 4}));
}

TEST_F(Packages, GoalsTakeTheirCaptionScoreAndHighlight) {
  auto goal = [](const char* ball) { return record(ball, "0,0", "12_9$,"); };
  // 49 still records put the goal at record 50, which is frame 100, and the 449 after it let the
  // next package begin at 500.
  add(1,
      framesText(stillRecords(49) + goal("999.6,0") + stillRecords(449),
                 "<Caption>1$T$300_a__#50$T$301_b_乙_1#50$F$302_*1_丙_7#</Caption><Score><S I='50'>0,1</S></Score>"));
  add(500, framesText(goal("1000,0"), "<Score><S I='50'>0,1</S><S I='500'>1,1</S></Score>"));
  // The highlight starts 120 frames before the goal, so 1000 gives 880. For the goal at 100 that
  // would be before the match, and it starts at the goal itself. Both end 48 frames after it. Of
  // the two captions at record 50 the last one names the scorer.
  EXPECT_THAT(data.GreatShots, ElementsAre(FieldsAre(100, 148, "01:45", "进球", "丙", 7, "F", 3),
                                           FieldsAre(880, 1048, "16:45", "进球", "", 0, "", 4)));
  // The second package repeats the score of record 50, which is not counted again: the index at
  // frame 1000 is 2.
  for (auto [frame, caption, score] : {std::tuple{99, 1, 0}, {100, 3, 1}, {999, 0, 1}, {1000, 0, 2}})
    EXPECT_EQ(std::pair(at(frame).CommentsIndex, at(frame).ScoresIndex), std::pair(caption, score)) << frame;
}

TEST_F(Packages, SubstitutionsSplitThePlayerLists) {
  auto change = [](int status, int frame, const std::string& name) {
    return "<Substitution Status='" + std::to_string(status) + "' I='" + std::to_string(frame) + "'>" +
           sample::players(name) + "<Tips>a;b</Tips></Substitution>";
  };
  add(1, framesText(stillRecords(10), change(1, 5, "乙")));
  add(11, framesText(stillRecords(10)));
  add(21, framesText(stillRecords(10), change(2, 21, "丙")));
  std::vector<std::tuple<int, int, std::string, std::string>> lists;
  for (auto& list : data.allMatchPlayers)
    lists.emplace_back(list.startFrame, list.endFrame, list.players[21].Name, list.tips);
  // A change at record 5 counts from frame 9, the first of its two. Both statuses split the list,
  // but only status 2 brings its tips and marks the frame.
  EXPECT_THAT(lists,
              ElementsAre(FieldsAre(1, 8, "甲", ""), FieldsAre(9, 40, "乙", ""), FieldsAre(41, 60, "丙", "a;b")));
  EXPECT_EQ(at(10).changeType, 0);
  EXPECT_EQ(at(42).changeType, 2);
}

TEST_F(Packages, AMalformedOneChangesNothing) {
  add(1, framesText(stillRecords(2)));
  // A good record and a caption come along with the bad part, so anything kept from a refused text
  // would show in the counts below.
  auto after = [](const std::string& bad) { return framesText(record() + bad, "<Caption>3$T$1#</Caption>"); };
  for (const std::string& text :
       {std::string(), framesText(""), framesText(record()).substr(0, 1500), "<GAME><Frames>" + record() + "</Frames",
        "<GAME <Frames>" + record() + "</Frames>", after("0,0;0$,#"), after("0,0;" + record()),
        after(record("1e999,0")), after(record("0,0$inf")), after(record("0,0", "x,0")), after(record("0")),
        after(record("0,0", "0,0", "12_23$,")), after(record("0,0", "0,0", "-1$,")),
        framesText(record(), "<Substitution Status='1' I='3'><Players/></Substitution>")})
    EXPECT_THROW(add(3, text), FormatError) << text;
  // Two records are held, so the next package must begin at 3. The others would overlap or leave a
  // gap.
  for (int first : {0, 2, 4}) EXPECT_THROW(add(first, framesText(record())), FormatError) << first;
  EXPECT_THAT(data.Frames, SizeIs(4));
  EXPECT_THAT(data.Captions, SizeIs(0));
  EXPECT_EQ(data.packageIndex, 1);
}

TEST_F(Packages, TheHeaderIsReadOnceAndTheStatisticsEachTime) {
  addArchive(1,
             {{"_Start.xml",
               "<GAME matchId='52' matchType='6' homeRoleId='7' homeTeamName='甲'><homeMatchSkills>"
               "<matchSkill skillId='1001' skillLevel='3'/><matchSkill skillId='9' skillLevel='3'/></homeMatchSkills>"
               "<extraDatas><extraData frameIndex='100'>1,100,,20</extraData><extraData frameIndex='150'/>"
               "<extraData frameIndex='100'/></extraDatas></GAME>"},
              {"_End.xml", "<End><Type><T Name='射门' Home='3' Away='1'/></Type></End>"}});
  EXPECT_THAT(parsed.ending, ElementsAre(FieldsAre("射门", "3", "1")));
  // An empty header leaves the first in place, while empty statistics replace the old ones. The
  // header of package 3 is ignored as well.
  addArchive(2, {{"_Start.xml", ""}, {"_End.xml", ""}});
  addArchive(3, {{"_Start.xml", "<GAME matchId='52' homeTeamName='乙'/>"}});
  EXPECT_THROW(addArchive(4, {{"_End.xml", "<End"}}), FormatError);
  // The refused fourth package does not move the index.
  EXPECT_EQ(data.packageIndex, 3);
  EXPECT_THAT(parsed.ending, SizeIs(0));

  auto& header = *parsed.header;
  EXPECT_EQ(header.homeTeamName, "甲");
  EXPECT_EQ(header.getMatchSkill(1001, header.getTypeByRoleId(7))->useMorale, 40);
  EXPECT_EQ(header.getMatchSkill(1001, 0), nullptr);
  // Skill 9 is not in the table and falls back to the basic skill at level 1, whatever level the
  // header gives.
  EXPECT_EQ(header.homeSkills[1]->skillName, "基本");
  EXPECT_EQ(header.homeSkills[1]->skillLevel, 1);
  // Entries of the same frame are collected in order, so the empty one for 100 comes second.
  ASSERT_THAT(header.extraDatas[100], SizeIs(2));
  EXPECT_EQ(header.extraDatas[100][0]->expendMoraleVO->expendAwayMorale, 20);
}

TEST_F(Packages, ALiveMatchWithoutAHeaderGetsThePlaceholderWithoutEvents) {
  // The false marks the match as not recorded.
  addArchive(1, {}, false);
  EXPECT_EQ(parsed.header->homeTeamName, "红方");
  EXPECT_THAT(parsed.header->extraDatas, SizeIs(0));
}
