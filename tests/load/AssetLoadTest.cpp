#include "FormatError.h"
#include "LoadTest.h"
#include "load/AssetLoad.h"
#include "load/PackFile.h"
#include "load/UpdateFolder.h"

using testing::ElementsAre;
using testing::HasSubstr;

struct AssetLoadTest : LoadTest {};

TEST_F(AssetLoadTest, ADownloadedFileTakesThePlaceOfTheInstalledOne) {
  UpdateFolder updates{root + "/home", "football"};
  EXPECT_EQ(updates.find("app:/assets\\ui\\Rank.bxa?12&3"), "assets/ui/Rank.bxa");
  files::write(updates.path() + "/assets/ui/Rank.bxa", "new");
  for (auto address : {"assets/ui/Rank.bxa", "app:assets/ui/Rank.bxa", "assets\\ui\\Rank.bxa?1"})
    EXPECT_EQ(updates.find(address), updates.path() + "/assets/ui/Rank.bxa");
  for (auto outside : {"/etc/passwd", "assets/../../x", "..", "assets\\..\\x", "c:/x", "C:x", "", "app://x", "app:/"})
    EXPECT_THROW(updates.find(outside), FormatError) << outside;
}

TEST_F(AssetLoadTest, WhateverBecomesOfTheFilesTheLoadEndsOnce) {
  install("Rank.bxa", pack({{"img_a", 10, 20}}, R"({"spr":{}})"));
  install("Language.txt", {'1', '-', 'a', ';'});
  install("weather.pex", {'<', 'a', '/', '>'});
  install("broken.bxa", {1, 2, 3});
  AssetLoad load("ui/Rank");
  EXPECT_EQ(load.mQuote, "Rank");
  for (auto file : {"Rank.bxa", "Language.txt", "weather.pex", "broken.bxa", "missing.atf", "../secret"})
    load.addFile(file);
  std::vector<double> ends;
  load.start(scope, [&](double ratio) {
    if (ratio < 1) return;
    ends.push_back(ratio);
    EXPECT_FALSE(load.assets->isLoading());
  });
  load.addFile("Late.bxa");  // joins what is under way
  install("Late.bxa", pack({{"img_late", 1, 1}}));
  settle();
  EXPECT_THAT(ends, ElementsAre(1));
  EXPECT_EQ(load.assets->getTexture("img_a")->height, 20);
  EXPECT_TRUE(load.assets->getRawBytes("Rank"));
  EXPECT_EQ(load.assets->getRawBytes("Language")->size(), 4);
  EXPECT_EQ(load.assets->getXml("weather")->name, "a");
  EXPECT_FALSE(load.assets->getTexture("missing"));
  EXPECT_THAT(errors(), testing::UnorderedElementsAre(HasSubstr("broken.bxa"), HasSubstr("../secret")));
}

TEST_F(AssetLoadTest, SharedTexturesAreFoundInEveryStoreAndStayWhenItForgetsItsOwn) {
  install("domainLib.bxa", pack({{"img_shared", 3, 3}}));
  AssetLoad shared("domainLib", true);
  AssetStore module("Rank");
  shared.addFile("domainLib.bxa");
  bool came = false;
  module.addCompleteCall("img_shared", scope, [&] { came = true; });
  shared.start(scope);
  settle();
  EXPECT_TRUE(came);
  module.removeTexture("img_shared");
  module.purge();
  EXPECT_TRUE(module.getTexture("img_shared"));
}

TEST_F(AssetLoadTest, TwoLoadsOfOneNameBothEnd) {
  install("a/x.bxa", pack({{"img_a", 1, 1}}));
  install("b/x.bxa", pack({{"img_b", 1, 1}}));
  AssetLoad first("a/x"), second("b/x");
  first.addFile("a/x.bxa");
  second.addFile("b/x.bxa");
  int ended = 0;
  for (AssetLoad* load : {&first, &second}) load->start(scope, [&](double ratio) { ended += ratio == 1; });
  settle();
  EXPECT_EQ(ended, 2);
  EXPECT_TRUE(first.assets->getTexture("img_a") && second.assets->getTexture("img_b"));
}

TEST_F(AssetLoadTest, TheIndicatorGoesWithTheLoad) {
  std::string shown;
  the<LoadingIndicator>().show = [&](const std::string& name, bool) { shown = name; };
  the<LoadingIndicator>().hide = [&](const std::string&) { shown = ""; };
  auto load = std::make_unique<AssetLoad>("Rank");
  load->start(scope);
  EXPECT_EQ(shown, "") << "there is nothing to load";
  load->addFile("Rank.bxa");
  load->start(scope);
  EXPECT_EQ(shown, "Rank");
  load = nullptr;
  EXPECT_EQ(shown, "");
  settle();
}

TEST_F(AssetLoadTest, ADamagedPackIsRefusedWhereverItIsDamaged) {
  Bytes whole = zlib::inflate(pack({{"img_a", 2, 2}, {"img_b", 1, 3}}, "{}"));
  EXPECT_EQ(packFile::open(whole)["textures"].size(), 2);
  for (size_t length = 0; length < whole.size(); length++)
    EXPECT_THROW(packFile::open(std::span(whole).first(length)), FormatError) << length;
  for (size_t i = 4; i < whole.size(); i++) {
    Bytes damaged = whole;
    damaged[i] ^= 0x80;
    try {
      packFile::textures(packFile::open(damaged), "");
    } catch (const FormatError&) {
    }
  }
}
