/*
 * Covers the log and the settings. Log lines go into short channels for display and, apart from
 * that, in batches to whoever took them over; settings come from a file that the first start
 * writes, and then from the command line, which wins.
 */
#include <gmock/gmock.h>

#include "base/Text.h"
#include "device/DeviceTest.h"
#include "socket/Program.h"
#include "utils/Log.h"
#include "utils/Settings.h"

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;
using testing::StartsWith;

TEST(Log, KeepsTheLastLinesOfEachChannel) {
  Program program;
  std::vector<int> heard;
  Scope scope;
  the<Log>().listen(scope, [&](const std::string&, int channel) { heard.push_back(channel); });
  for (int i = 1; i <= 51; i++) Quick::logs(std::to_string(i), Log::error);
  Quick::logs("all");
  Quick::logs("nowhere", 7);
  // Of 51 lines the first has dropped out, which leaves 2 to 51.
  EXPECT_THAT(the<Log>().channel(Log::error), AllOf(SizeIs(50), Contains("51"), Not(Contains("1"))));
  EXPECT_EQ(the<Log>().channel(Log::normal).back(), "all");
  // The second note is already about the normal channel, so the 51 error lines were not told one
  // by one.
  EXPECT_THAT(std::vector<int>(heard.begin(), heard.begin() + 2), ElementsAre(Log::error, Log::normal));
}

TEST(Log, GathersTheStartAndThenHandsOverLineByLine) {
  Program program;
  std::vector<Log::Lines> taken;
  the<Log>().write("before anyone takes them");
  the<Log>().handOverTo([&](Log::Lines lines) { taken.push_back(std::move(lines)); });
  // With the line written before the handover this makes 29, one short of the batch; the next
  // completes the 30 and everything after goes out singly.
  for (int i = 2; i <= 29; i++) Quick::logs("line");
  EXPECT_THAT(taken, IsEmpty());
  Quick::logs("<font color='#ff0000'>start</font>", Log::system);
  Quick::logs("raw", Log::normal, false);
  Quick::logs("console only", Log::normal, true, false);
  // A line logged as raw gets neither time nor line break, and the one marked as console only is
  // not handed over.
  ASSERT_THAT(taken, ElementsAre(SizeIs(30), ElementsAre("raw")));
  EXPECT_EQ(taken[0].front(), "9:5:7:42 before anyone takes them\n");
  EXPECT_EQ(taken[0].back(), "9:5:7:42 start\n");
  // The channel keeps the markup that is stripped from the line handed over.
  EXPECT_EQ(the<Log>().channel(Log::system).back(), "<font color='#ff0000'>start</font>");
}

struct SettingsFileTest : DeviceTest {};

TEST_F(SettingsFileTest, TheFirstStartWritesItAndTheNextReadsIt) {
  std::string path = root + "/config/football/settings.txt";
  Settings().readFile(path);
  // The first start writes each setting commented out with its default, so removing one # is
  // enough to change it.
  std::string edited = text::replaceFirst(files::readText(path), "# port = 10002", "port = 7");
  files::write(path, edited);
  Settings settings;
  settings.readFile(path);
  EXPECT_EQ(settings.port, 7);
  EXPECT_EQ(files::readText(path), edited);
  EXPECT_THAT(settings.read(text::replaceAll(edited, "\n# ", "\n")), IsEmpty()) << "each line works without its #";
}

TEST(Settings, ComeFromTheFileAndThenFromTheStart) {
  Settings settings;
  auto problems = settings.read(
      "\xEF\xBB\xBF# host = nowhere\n host = game.example.com \nport=1\nport=many\ncolour = red\naccountServer = "
      "false\nscreenWidth=0");
  EXPECT_EQ(settings.host, "game.example.com");
  EXPECT_EQ(settings.port, 1);
  EXPECT_FALSE(settings.accountServer);
  EXPECT_THAT(problems, ElementsAre(StartsWith("4: "), StartsWith("5: "), StartsWith("7: ")));
  char name[] = "play", port[] = "--port=2", file[] = "scene.txt", bad[] = "--colour=red";
  char* arguments[] = {name, port, file};
  // The program name is skipped, options are applied, and what is no option comes back to the
  // caller.
  EXPECT_THAT(settings.readArguments(3, arguments), ElementsAre("scene.txt"));
  EXPECT_EQ(settings.port, 2);
  arguments[1] = bad;
  EXPECT_THROW(settings.readArguments(3, arguments), std::invalid_argument);
}
