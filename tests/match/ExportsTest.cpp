/*
 * Writes one short match text in two XML forms and looks for telling pieces in each. The server
 * form keeps one entry for each record with steps added up to positions, and the client form has
 * two frames for each record with halfway values between them. The expected pieces can be worked
 * out from the sample text by hand.
 */
#include <gmock/gmock.h>

#include "base/FormatError.h"
#include "codec/Xml.h"
#include "match/models/exports.h"
#include "match/models/framesText.h"
#include "match/samplePackage.h"

namespace exportsTest {
using testing::HasSubstr;

// The second record holds steps from the first: the ball goes from 1000,680 by -3,1.5 to
// 997,681.5, and a player from 10,20 by 2,0 to 12,20.
const std::string twoFrames =
    sample::framesText(sample::record("1000,680$0", "10,20$Y$7$3$-134_5", "0$40,50$1500,1400") +
                           sample::record("-3,1.5$8", "2,0$N$0$4$0", "12_9$,"),
                       "<Caption>30$T$300_*1_A&amp;B_101#</Caption><Score><S I='31'>1,0</S></Score>");

TEST(Exports, TheServerFormHasAbsolutePositionsAndOnlyWhatARecordSays) {
  std::string written = match::serverForm(twoFrames, 30);
  EXPECT_EQ(xml::parse(written).attribute("FullFrames"), "2700");
  for (
      const char* piece : {
          R"(<F SI="30" I="60" SpecialFrame="0" specialFramePlayerId="0" homeMorale="40" awayMorale="50" homePower="1500")",
          R"(<H22 S="Y" K="7" D="3" A="-134" O="5">10,20</H22>)",
          R"(<F SI="31" I="62" SpecialFrame="12" specialFramePlayerId="9" homeMorale="")",
          R"(<H0 h="8">997,681.5</H0>)",
          R"(<H1 S="N" K="0" D="4" A="0">12,20</H1>)",
      })
    EXPECT_THAT(written, HasSubstr(piece));
  // A record with a ball and no players is refused.
  EXPECT_THROW(match::serverForm(sample::framesText("1,2$0;#"), 1), FormatError);
}

TEST(Exports, TheClientFormHasTheDoubledFramesAndEscapesTexts) {
  match::MatchDataInfo data;
  // Records 30 and 31 become frames 59 to 62. Frame 61 lies halfway between them, so the ball is
  // at 998.5,680.75 and its height is 4, the mean of 0 and 8.
  match::appendFramesText(data, {52, 2, 30, 31}, twoFrames, {});
  data.allMatchPlayers[0].players[21].Name = "\"乙\"";
  std::string written = match::clientForm(data);
  EXPECT_EQ(xml::parse(written).child("Fs")->children.size(), 4u);
  for (const char* piece : {
           R"(HomeTeamManager="5000000001" AwayTeamManager="0" FullFrames="5400")",
           R"(<Comment I="60" SI="30" CommentsIndex="1" IsMain="T" CommentContent="300_*1_A&amp;B_101")",
           R"(<Score I="62" SI="31" ScoresIndex="1" Score="1 : 0")",
           R"(<Players startFrame="59" endFrame="62")",
           R"(<H22 XmlPlayerId="122" No="0" Name="&quot;乙&quot;")",
           R"(<F I="61" SI="30.5" CommentsIndex="1" ScoresIndex="0")",
           R"(<H0 h="4">998.5,680.75</H0>)",
       })
    EXPECT_THAT(written, HasSubstr(piece));
}
}  // namespace exportsTest
