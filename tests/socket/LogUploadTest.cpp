#include "base/Slots.h"
#include "base/Text.h"
#include "device/DeviceTest.h"
#include "standin/StandIn.h"
#include "utils/LogUpload.h"
#include "utils/Settings.h"

struct LogUploadTest : DeviceTest {
  Slots slots;
  StandIn servers;
  std::string logs = root + "/storage/logs";

  LogUploadTest() {
    loop.clock.setByHand(Clock::toEpoch({2015, 3, 7, 9, 5, 30}));
    the<Settings>().logHost = text::replaceFirst(servers.web.address(), "http://", "");
    the<LogUpload>().start();
  }
  void write(const std::string& line) {
    the<Log>().write(line, false);
    the<Log>().flush();
    settle();
    // One second per write, so that file names show when a file was begun.
    loop.clock.advance(1000);
  }
};

TEST_F(LogUploadTest, OnlyTheLoginNamesTheFile) {
  for (const char* user : {"abc", "abc", "", "ab", "../教"}) {
    the<LogUpload>().setUser(user);
    write("===username:server===");
  }
  // The repeated and the empty user stay with the first file. "ab" comes at the fourth write, 30 +
  // 3 seconds. The last name holds characters unfit for a path and becomes the hex of its UTF-8
  // bytes: 2E 2E 2F E6 95 99.
  EXPECT_THAT(files::list(logs), testing::UnorderedElementsAre("abc_2015-3-7_9-5-30.log", "ab_2015-3-7_9-5-33.log",
                                                               "2E2E2FE69599_2015-3-7_9-5-34.log"));
}

TEST_F(LogUploadTest, TheNewestMegabyteWaitsForAUser) {
  write("oldest");
  write(std::string(LogUpload::mostBytes, 'x'));
  EXPECT_FALSE(files::exists(logs));
  the<LogUpload>().setUser("abc");
  write("newest");
  std::string text = files::readText(logs + "/" + files::list(logs).at(0));
  // The limit cuts from the front: "oldest" goes first, then six x make room for "newest".
  EXPECT_EQ(text.size(), LogUpload::mostBytes);
  EXPECT_TRUE(text.starts_with("x") && text.ends_with("xnewest"));
}

TEST_F(LogUploadTest, TheLastLinesGoOutAtTheEndUnlessTheCollectorIsSilent) {
  the<Settings>().logHost = text::replaceFirst(the<Settings>().logHost, "127.0.0.1", "localhost");
  the<LogUpload>().setUser("abc");
  auto leave = [] {
    the<Log>().write("last", false);
    the<Log>().flush();
    // Nothing here turns the loop, so finish() itself must see the upload through, or give up
    // waiting.
    the<LogUpload>().finish();
  };
  leave();
  EXPECT_EQ(files::readText(logs + "/abc_2015-3-7_9-5-30.log"), "last");

  TcpServer silent;
  Ref<TcpClient> held;
  silent.onAccept = [&](Ref<TcpClient> client) { held = client; };
  the<Settings>().logHost = "127.0.0.1:" + std::to_string(silent.port());
  leave();
  EXPECT_TRUE(held && held->connected());
}
