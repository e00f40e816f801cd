/*
 * Installs packs and loose files, loads them with AssetLoad and checks what the stores hold, when
 * the progress ends and what is reported. The AssetLoad tests run twice, with and without a
 * worker, and expect the same of both. settle() lets the loading finish, so what a test does
 * between start() and settle() falls in the middle of a load. The PackFile tests look at a file's
 * address, its pictures after a lost context, and its bytes.
 */
#include "base/FormatError.h"
#include "device/Window.h"
#include "display/Image.h"
#include "load/AssetLoad.h"
#include "load/LoadTest.h"
#include "load/PackFile.h"
#include "load/UpdateFolder.h"
#include "utils/Defined.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::UnorderedElementsAre;

struct AssetLoadTest : LoadTest, testing::WithParamInterface<bool> {
  AssetLoadTest() { the<Defined>().mUseWorker = GetParam(); }
};
INSTANTIATE_TEST_SUITE_P(, AssetLoadTest, testing::Bool(),
                         [](auto& worker) { return worker.param ? "WithWorker" : "WithoutWorker"; });

// Good, empty, broken, missing and doubled files go into one load. However each turns out, the
// ratio may never fall, and it reaches 1 exactly once.
TEST_P(AssetLoadTest, WhateverBecomesOfTheFilesTheLoadEndsOnce) {
  install("Rank.bxa", pack({{"img_a", 10, 20}}, R"({"spr":{}})"));
  install("GuideImage.bytes", pack({{"img_guide", 3, 3}}, "{}"));
  install("Language.txt", {'1', '-', 'a', ';'});
  install("empty.dat", {});
  install("weather.pex", {'<', 'a', '/', '>'});
  install("broken.bxa", {1, 2, 3});
  install("broken.xml", {'<', 'a'});
  AssetLoad load("ui/Rank");
  EXPECT_EQ(load.mQuote, "Rank");
  for (auto file : {"Rank.bxa", "GuideImage.bytes", "Language.txt", "empty.dat", "weather.pex", "broken.bxa",
                    "broken.xml", "missing.atf", "../secret", "Rank.bxa"})
    load.addFile(file);
  std::vector<double> ratios;
  load.start(scope, [&](double ratio) {
    ratios.push_back(ratio);
    EXPECT_EQ(load.assets->isLoading(), ratio < 1);
  });
  install("Late.bxa", pack({{"img_late", 1, 1}}));
  load.addFile("Late.bxa");  // joins what is under way
  settle();
  EXPECT_TRUE(std::is_sorted(ratios.begin(), ratios.end()));
  EXPECT_EQ(std::count(ratios.begin(), ratios.end(), 1), 1);
  EXPECT_EQ(load.assets->getTexture("img_a")->height, 20);
  EXPECT_TRUE(load.assets->getTexture("img_late"));
  EXPECT_TRUE(load.assets->getRawBytes("Rank") && load.assets->getRawBytes("GuideImage"));
  EXPECT_EQ(load.assets->getRawBytes("Language")->size(), 4);
  // A file of no bytes is still an entry, not a missing one.
  EXPECT_TRUE(load.assets->getRawBytes("empty"));
  EXPECT_EQ(load.assets->getXml("weather")->name, "a");
  EXPECT_FALSE(load.assets->getTexture("missing") || load.assets->getXml("broken"));
  // missing.atf isn't among these: its absence shows only in getTexture().
  EXPECT_THAT(errors(), UnorderedElementsAre(HasSubstr("broken.bxa"), HasSubstr("broken.xml"), HasSubstr("../secret")));
}

TEST_P(AssetLoadTest, EveryLoadEndsForItsOwnAsker) {
  install("a/x.bxa", pack({{"img_a", 1, 1}}));
  install("b/x.bxa", pack({{"img_b", 1, 1}}));
  AssetLoad first("a/x"), second("b/x");  // of one name
  auto gone = std::make_unique<AssetLoad>("a/x");
  int ended = 0;
  Scope closed;
  // Three loads are started twice each. The three askers in the closed scope drop out, and so does
  // the one of the load that is gone, which leaves 2 of 6 to hear of the end.
  for (AssetLoad* load : {&first, &second, gone.get()}) {
    load->addFile(load == &second ? "b/x.bxa" : "a/x.bxa");
    load->start(scope, [&](double ratio) { ended += ratio == 1; });
    load->start(closed, [&](double) { FAIL() << "whoever asked has gone"; });
  }
  closed.end();
  gone = nullptr;
  settle();
  EXPECT_EQ(ended, 2);
  EXPECT_TRUE(first.assets->getTexture("img_a") && second.assets->getTexture("img_b"));
}

TEST_P(AssetLoadTest, SharedTexturesAreFoundInEveryStore) {
  install("domainLib.bxa", pack({{"img_shared", 3, 3}, {"img_both", 3, 3}}));
  install("Rank.bxa", pack({{"img_both", 5, 5}}));
  AssetLoad module("Rank");
  module.addFile("Rank.bxa");
  module.start(scope);
  {
    AssetLoad shared("domainLib", true);
    shared.addFile("domainLib.bxa");
    shared.start(scope);
    settle();
    EXPECT_TRUE(module.assets->getTexture("img_shared"));
    // A store's own picture comes before a shared one of the same name: 5 wide, not 3.
    EXPECT_EQ(module.assets->getTexture("img_both")->width, 5);
  }
  // The shared textures went with the load that brought them, at the end of the block.
  EXPECT_FALSE(module.assets->getTexture("img_shared"));
}

TEST_P(AssetLoadTest, TheIndicatorGoesWithTheLoad) {
  bool shown = false;
  the<LoadingIndicator>() = {[&](bool) { shown = true; }, [&] { shown = false; }};
  auto load = std::make_unique<AssetLoad>("Rank");
  load->start(scope);
  EXPECT_FALSE(shown) << "there is nothing to load";
  load->addFile("Rank.bxa");
  load->start(scope);
  EXPECT_TRUE(shown);
  // Dropped before settle(), so it is the end of the load itself that hides the indicator, not its
  // last file.
  load = nullptr;
  EXPECT_FALSE(shown);
  settle();
}

struct PackFileTest : LoadTest {};

TEST_F(PackFileTest, ADownloadedFileTakesThePlaceOfTheInstalledOne) {
  UpdateFolder updates{root + "/home", "football"};
  // Nothing has been downloaded yet, so the installed path comes back: without "app:/", with
  // slashes for backslashes and cut at the question mark.
  EXPECT_EQ(updates.find("app:/assets\\ui\\Rank.bxa?12&3"), "assets/ui/Rank.bxa");
  files::write(updates.path() + "/assets/ui/Rank.bxa", "new");
  for (auto address : {"assets/ui/Rank.bxa", "app:assets/ui/Rank.bxa", "assets\\ui\\Rank.bxa?1"})
    EXPECT_EQ(updates.find(address), updates.path() + "/assets/ui/Rank.bxa");
  for (auto outside : {"/etc/passwd", "assets/../../x", "..", "assets\\..\\x", "c:/x", "C:x", "", "app://x", "app:/"})
    EXPECT_THROW(updates.find(outside), FormatError) << outside;
}

TEST_F(PackFileTest, PicturesAreReadAgainAfterALostContext) {
  // The 0 keeps a driver that is set already. The variable has to be there before the window
  // opens.
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  engine.openWindow("test");
  install("Rank.bxa", pack({{"img_a", 4, 4, 0xFF0000}, {"img_b", 4, 4, 0x0000FF}}, "{}"));
  AssetLoad load("Rank");
  load.addFile("Rank.bxa");
  load.start(scope, {}, false);
  settle();
  engine.stage->add(make<Image>(load.assets->getTexture("img_b")));
  frame();
  auto shownAfterLoss = [&] {
    engine.window()->loseContext();
    frame();
    Bytes shown = engine.picture().rgba;
    // The first pixel as 0xRRGGBB: 0, 0, 255 gives 0x0000FF.
    return shown[0] << 16 | shown[1] << 8 | shown[2];
  };
  EXPECT_EQ(shownAfterLoss(), 0x0000FF);
  install("Rank.bxa", pack({{"img_a", 2, 2}}, "{}"));
  // The new pack has no img_b, so nothing is drawn over the background.
  EXPECT_EQ(shownAfterLoss(), engine.color) << "the file has changed meanwhile";
}

TEST_F(PackFileTest, ADamagedPackIsRefusedWhereverItIsDamaged) {
  Bytes whole = zlib::inflate(pack({{"img_a", 2, 2}, {"img_b", 1, 3}}, "{}"));
  EXPECT_EQ(packFile::open(whole)["textures"].size(), 2);
  for (size_t length = 0; length < whole.size(); length++)
    EXPECT_THROW(packFile::open(std::span(whole).first(length)), FormatError) << length;
  for (size_t i = 4; i < whole.size(); i++) {
    Bytes damaged = whole;
    // Turns over the top bit, so that 0x02 becomes 0x82. Not every such change need be noticed, so
    // nothing is asserted; but an exception other than FormatError fails the test.
    damaged[i] ^= 0x80;
    try {
      packFile::textures(packFile::open(damaged), "");
    } catch (const FormatError&) {
    }
  }
}
