/*
 * Checks reading, writing and removing files, both by direct calls and beside the main thread.
 * Direct calls throw when they fail, while load() hands an error text to its callback, which runs
 * when the loop turns.
 */
#include "device/DeviceTest.h"
#include "device/Files.h"

using testing::ElementsAre;
using testing::HasSubstr;
using FilesTest = DeviceTest;

TEST_F(FilesTest, ReadsWhatWasWrittenAndMakesMissingFolders) {
  std::string path = root + "/home/message/7/8.txt";
  files::append(path, "1/~中");
  files::append(path, "文/&");
  EXPECT_EQ(files::readText(path), "1/~中文/&");
  files::write(path, "new");
  EXPECT_EQ(files::readText(path), "new");
  EXPECT_TRUE(files::exists(root + "/home/message"));
  EXPECT_FALSE(files::exists(path + ".part"));

  files::write(root + "/package/assets/a.bin", "x");
  EXPECT_EQ(files::read("assets/a.bin"), Bytes{'x'}) << "relative paths lie in the installed package";
  EXPECT_TRUE(files::exists("assets"));

  files::remove(root + "/home");
  // Removing what is already gone must not be an error.
  files::remove(root + "/home");
  EXPECT_FALSE(files::exists(path));
  EXPECT_THROW(files::read(path), std::exception);
  EXPECT_THROW(files::read("assets"), std::exception) << "a folder has no content";
}

TEST_F(FilesTest, AnEarlierFileSurvivesAFailedWrite) {
  files::write(root + "/a", "old");
  // Throws out of the progress callback, which breaks the write off. The error has to reach the
  // caller, the old content has to stay, and no partial file may be left.
  auto fail = [](int64_t, int64_t) { throw std::runtime_error("interrupted"); };
  EXPECT_THROW(files::write(root + "/a", Bytes(10), fail), std::runtime_error);
  EXPECT_EQ(files::readText(root + "/a"), "old");
  EXPECT_FALSE(files::exists(root + "/a.part"));
}

TEST_F(FilesTest, LoadsAndSavesBesideTheMainThread) {
  std::vector<std::string> log;
  auto progress = [&](int64_t done, int64_t total) {
    // Shifting by 10 gives KiB. The file has 1536 << 10 = 1572864 bytes and is reported at 1024
    // and at 1536 KiB.
    log.push_back(std::to_string(done >> 10) + "/" + std::to_string(total >> 10));
  };
  files::save(root + "/big", make<Bytes>(1536 << 10, 7), scope, [&](auto& error) { log.push_back("saved" + error); });
  files::load(
      root + "/big", scope, [&](Ref<Bytes> bytes, auto&) { log.push_back("loaded " + std::to_string(bytes->size())); },
      progress);
  files::load(root + "/none", scope, [&](Ref<Bytes> bytes, auto& error) {
    EXPECT_FALSE(bytes);
    EXPECT_THAT(error, HasSubstr("No such file"));
    log.push_back("failed");
  });
  // No callback may run before the loop turns, and work under way keeps the loop from being idle,
  // which is what settle() relies on.
  EXPECT_TRUE(log.empty());
  EXPECT_FALSE(loop.idle());
  settle();
  // The load finds the file because the save asked for before it is done first.
  EXPECT_THAT(log, ElementsAre("saved", "1024/1536", "1536/1536", "loaded 1572864", "failed"));
}

TEST_F(FilesTest, ALoadEndsWithItsScopeAndASaveDoesNot) {
  {
    EventLoop* outer = &loop;
    // Ends at the closing brace, before the loop has turned, so neither callback may run. The
    // bytes of the save must reach the disk all the same.
    Scope asker;
    files::write(root + "/a", "x");
    files::load(root + "/a", asker, [](auto, auto&) { FAIL(); });
    files::save(root + "/b", make<Bytes>(3), asker, [](auto&) { FAIL(); });
    EXPECT_FALSE(outer->idle());
  }
  settle();
  EXPECT_EQ(files::read(root + "/b").size(), 3u);
}
