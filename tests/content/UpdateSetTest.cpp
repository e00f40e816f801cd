/*
 * Writes two small builds, makes an update from them, and reads back the lists of both resulting
 * sets, one with the changes and one for a full install.
 */
#include <gmock/gmock.h>

#include "builder/UpdateSet.h"
#include "codec/VersionFile.h"

TEST(UpdateSetTest, OneSetHasWhatChangedAndTheOtherEverything) {
  using testing::ElementsAre, testing::EndsWith, testing::StartsWith;
  disk::fs::path root = disk::fs::path(testing::TempDir()) / "update-set";
  for (auto [build, version] : {std::pair{"old", 105}, {"new", 106}}) {
    disk::write(root / build / "version.dat", VersionFile{version, ""}.header());
    disk::write(root / build / "same.txt", std::string("same"));
    // These three differ between the builds, yet the list of changes is to name just the text file
    // and version.dat.
    for (const char* file : {"ui/changed.txt", "mp3/sound.mp3", ".made"})
      disk::write(root / build / file, std::string(build));
  }
  writeUpdate(root / "old", root / "new", root / "out");
  auto entries = [&](const char* set) {
    std::string file = disk::readText(root / "out" / set / "update.dat");
    return VersionFile::readList(Bytes(file.begin(), file.end())).entries;
  };
  EXPECT_THAT(entries("assets"),
              ElementsAre(AllOf(StartsWith("ui\\changed.txt?"), EndsWith("&3")), StartsWith("version.dat?")));
  // The new build has five files, so two stay out of the full set as well.
  EXPECT_EQ(entries("assets_all").size(), 3);
  EXPECT_EQ(disk::readText(root / "out/assets/ui/changed.txt"), "new");
  // An update from 106 back to 105 must be refused.
  EXPECT_ANY_THROW(writeUpdate(root / "new", root / "old", root / "out"));
  disk::fs::remove_all(root);
}
