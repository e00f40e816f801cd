/*
 * Pins down how durations, amounts, dates, progress and language entries are written, down to
 * padding, cutting and units. Plain number formatting is called directly, while the tests that
 * need texts, dates or the loop's randomness create a Program first.
 */
#include <gmock/gmock.h>

#include "socket/Program.h"
#include "utils/format.h"
#include "utils/texts.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

TEST(Format, Durations) {
  // 90061 s are one day, one hour, one minute and one second.
  EXPECT_EQ(StringUtil::formatTime(90061), "01:01:01:01");
  EXPECT_EQ(StringUtil::formatTime(86399), "00:23:59:59");
  EXPECT_EQ(StringUtil::formatTimes(360000), "100:00:00");
  // Of the 62 minutes this form shows only the 2 beyond the full hour, while timeToMS() counts on
  // past 60.
  EXPECT_EQ(StringUtil::formatTimeMS(3725), "02:05");
  EXPECT_EQ(Quick::timeToMS(3725), "62:05");
  EXPECT_EQ(TimeUtil::convertStringToDate(-5), "00:00:00");
  // Seconds are left out as soon as there are hours.
  EXPECT_EQ(TimeUtil::convertStringToDate2(90061), "1天 1小时 1分");
  EXPECT_EQ(TimeUtil::convertStringToDate2(3600), "1小时 0分");
  EXPECT_EQ(TimeUtil::convertStringToDate2(61), "1分 1秒");
  EXPECT_EQ(TimeUtil::convertStringToDate2(59), "59秒");
}

TEST(Format, AmountsAreCutAndNeverRounded) {
  EXPECT_EQ(StringUtil::billionText(123456789), "1.23亿");
  // Rounding would turn 1.99999999 into 2.
  EXPECT_EQ(StringUtil::billionText(199999999), "1.99亿");
  EXPECT_EQ(StringUtil::billionText(200000000), "2亿");
  EXPECT_EQ(StringUtil::millionText(21000000), "21百万");
  EXPECT_EQ(StringUtil::millionText(1234567), "1.23百万");
  // 1.05 is cut to 1.0 and keeps its decimal; an exact 10000 is written without one.
  EXPECT_EQ(StringUtil::tenThousandText(10500), "1.0万");
  EXPECT_EQ(StringUtil::tenThousandText(12345), "1.2万");
  EXPECT_EQ(StringUtil::tenThousandText(10000), "1万");
  EXPECT_EQ(StringUtil::tenThousandText(9999), "9999");
}

TEST(Format, DatesAreLocal) {
  Program program;
  Quick::readLanguage("60010-|param1|月|param2|日 |param3|:|param4|;");
  double morning = TimeUtil::parseString("2015-03-07 09:05:09");
  EXPECT_EQ(morning, Clock::toEpoch({2015, 3, 7, 9, 5, 9}));
  EXPECT_EQ(Quick::ConvertToMDHM(morning), "03月07日 09:05");
  // Unlike the form above, this one doesn't pad, and it ends with a space.
  EXPECT_EQ(StringUtil::dateFormat(morning), "2015-3-7 9:5 ");
  EXPECT_THROW(TimeUtil::parseString("soon"), std::invalid_argument);
}

TEST(Format, AShuffleKeepsAllAndFollowsTheLoopsRandomness) {
  Program program;
  program.loop.random = [] { return 0.5; };
  // The result matches taking the item at half of the remaining count each time: 3 from 1 2 3 4, 2
  // from 1 2 4, 4 from 1 4, then 1.
  EXPECT_THAT(StringUtil::randomArr(std::vector{1, 2, 3, 4}), ElementsAre(3, 2, 4, 1));
}

TEST(Format, LevelProgress) {
  EXPECT_EQ(Quick::getLevelRatio(150, 100, 200), 0.5);
  EXPECT_EQ(Quick::getLevelRatio(250, 100, 200), 1);
  // Outside the range the answer is 1 on either side, also below the lower bound.
  EXPECT_EQ(Quick::getLevelRatio(50, 100, 200), 1);
  EXPECT_EQ(Quick::getLevelRatio(120, 100, 0), 1);
}

TEST(Texts, AreFilledOnceAPlaceholder) {
  Program program;
  EXPECT_EQ(Quick::getLanguage(5), "language ID: 5 未配置");
  // The input starts with a byte order mark, which must not spoil the first number. A second
  // hyphen ends the text of 7, and of the two entries for 8 the later wins.
  Quick::readLanguage(
      "\xEF\xBB\xBF"
      "5-需要|param1|级，|param1|;\n7-从3-5级;8-旧;8-新;");
  EXPECT_EQ(Quick::getLanguage(5, 30, "more"), "需要30级，|param1|");
  EXPECT_EQ(Quick::getLanguage(7), "从3");
  EXPECT_EQ(Quick::getLanguage(8), "新");
  EXPECT_EQ(Quick::getLanguage(99999, 1), "language ID: 99999 未配置");
  // Each pair names a placeholder and its value: 1:5 puts 5 in place of #d1.
  EXPECT_EQ(Quick::replaceDescriptionValue("射门+#d1，速度+#d2", "1:5;2:10"), "射门+5，速度+10");
}
