/*
 * Checks how the resource manager shares, keeps and gives up pictures and packs. The fixture
 * installs two picture packs of different widths, so the width of a texture tells which file it
 * came from. Requests are answered through callbacks bound to a scope, either inside the call when
 * the file is held or during settle when it must be read first.
 */
#include "load/LoadTest.h"
#include "load/ResourceManager.h"

using testing::ElementsAre;

struct ResourceManagerTest : LoadTest {
  ResourceManager& manager = the<ResourceManager>();

  ResourceManagerTest() {
    install("a.atf", pack({{"x", 1, 1}}));
    install("b.atf", pack({{"x", 2, 2}}));
    install("light.bxa", pack({{"img_light", 4, 4}}, "{}"));
  }
  Ref<Texture> load(const std::string& path) {
    Ref<Texture> loaded;
    // The callback writes to a local variable, so the load has to be settled before this method
    // returns. A missing file leaves null.
    manager.loadTexture2(path, scope, [&](const Ref<Texture>& texture, bool) { loaded = texture; });
    settle();
    return loaded;
  }
};

TEST_F(ResourceManagerTest, TheNewestWishForAnImageWins) {
  std::vector<std::string> done;
  auto wish = [&](const Ref<Image>& image, const char* path) {
    manager.show(image, path,
                 [&, path](bool found) { done.push_back(path + std::string(found ? "" : " is missing")); });
  };
  auto reused = make<Image>(), changed = make<Image>(), closed = make<Image>(), gone = make<Image>(),
       missing = make<Image>();
  wish(reused, "b.atf");
  wish(reused, "a.atf");
  for (auto& image : {changed, closed, gone}) wish(image, "a.atf");
  wish(missing, "no.atf");
  // Three ways to withdraw a wish while it is loading: another texture is set, the image is
  // disposed, or its last Ref goes. None of them may call back.
  auto own = changed->texture = Texture::blank(7, 7);
  closed->dispose();
  gone = nullptr;
  settle();
  EXPECT_EQ(reused->texture->width, 1);
  EXPECT_EQ(changed->texture, own);
  EXPECT_FALSE(closed->texture || missing->texture);
  EXPECT_THAT(done, testing::UnorderedElementsAre("a.atf", "no.atf is missing"));

  wish(reused, "b.atf");  // held by now: at once
  wish(reused, "no.atf");
  // This is answered while "no.atf" is still on its way, and that later failure must not clear the
  // picture.
  wish(reused, "a.atf");
  settle();
  EXPECT_EQ(reused->texture->width, 1);
}

TEST_F(ResourceManagerTest, AllWhoAskHearOfOneLoad) {
  std::vector<std::string> heard;
  Scope closed;
  for (const char* who : {"first", "second"})
    manager.loadTexture2("a.atf", scope, [&, who](const Ref<Texture>& texture, bool held) {
      heard.push_back(std::string(who) + (texture ? "" : " null") + (held ? " at once" : ""));
    });
  manager.loadTexture2("a.atf", closed, [&](auto&, bool) { heard.push_back("closed"); });
  closed.end();
  settle();
  // Those who wait are answered newest first.
  EXPECT_THAT(heard, ElementsAre("second", "first"));
  bool atOnce = false;
  manager.loadTexture2("a.atf", scope, [&](auto&, bool held) { atOnce = held; });
  EXPECT_TRUE(atOnce);
  EXPECT_FALSE(load("../secret.atf"));
}

TEST_F(ResourceManagerTest, ThePicturesAskedForLastAreKept) {
  auto image = make<Image>(load("a.atf"));
  load("b.atf");
  // Missing names take up places too. "a", "b" and these 77 make 79, and the eightieth name pushes
  // out the one asked for longest ago.
  for (int i = 0; i < 77; i++) load("no" + std::to_string(i));
  load("a.atf");  // newer than "b" now
  EXPECT_TRUE(manager.hasImage("b.atf"));
  load("no77");
  EXPECT_FALSE(manager.hasImage("b.atf"));
  EXPECT_TRUE(manager.hasImage("a.atf"));
  // The two newest names are "no77" and "a.atf", so keeping two spares "a.atf" and keeping one
  // does not.
  manager.disposeDynamic(2);
  EXPECT_TRUE(manager.hasImage("a.atf"));
  manager.disposeDynamic(1);
  EXPECT_FALSE(manager.hasImage("a.atf"));
  EXPECT_TRUE(image->texture->page) << "it is on screen";
}

TEST_F(ResourceManagerTest, PacksStayUntilTheyAreGivenUp) {
  std::vector<Ref<AssetLoad>> loads;
  auto ask = [&] {
    manager.loadMcBase("light.bxa", scope, [&](const Ref<AssetLoad>& load) { loads.push_back(load); });
  };
  ask();
  manager.dispose("light.bxa");  // whoever asked before that never hears
  ask();
  ask();
  settle();
  ASSERT_EQ(loads.size(), 2);
  EXPECT_TRUE(loads[0]->assets->getTexture("img_light"));
  ask();
  EXPECT_EQ(loads[2], loads[0]);
  manager.disposeDynamic(0, {"light.bxa"});
  ask();
  EXPECT_EQ(loads[3], loads[0]);

  // The pack is held, so this runs at once and gives it up in the middle of its own callback. The
  // load handed over must stay usable.
  manager.loadMcBase("light.bxa", scope, [&](const Ref<AssetLoad>& load) {
    manager.disposeDynamic();
    EXPECT_TRUE(load->assets->getTexture("img_light"));
  });
  ask();
  manager.disposeDynamic();  // they are waited for
  settle();
  ASSERT_EQ(loads.size(), 5);
  // The list still holds the old load, so a new one cannot have the same address by chance.
  EXPECT_NE(loads[4], loads[0]);

  bool answered = false;
  manager.loadBxa("missing.bxa", scope, [&](const Ref<AssetLoad>& load) {
    answered = true;
    EXPECT_FALSE(load->assets->getRawBytes("missing"));
  });
  settle();
  EXPECT_TRUE(answered);
}
