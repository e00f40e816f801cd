/*
 * Installs small packages and version files, runs the Launcher over them and looks at what it
 * leaves in LauncherParts, on the overlay and among the errors. launch settles before its launcher
 * goes out of scope, so the tests see the state after the start has ended. A starts count of 1
 * means that the game was let in once, neither twice nor not at all.
 */
#include "display/TextField.h"
#include "launcher/Launcher.h"
#include "load/LoadTest.h"
#include "quick/LauncherParts.h"
#include "runtime/Screen.h"
#include "utils/Constants.h"

using testing::ElementsAre;
using testing::HasSubstr;

struct LauncherTest : LoadTest {
  LauncherParts& parts = the<LauncherParts>();
  int starts = 0;

  void launch() {
    Launcher launcher;
    launcher.start([this] { starts++; });
    settle();
  }
  static std::string text(const char* name) {
    // The name is pasted into the JSON as it is, so it may hold no quote or backslash.
    return R"(["tf","text",0,0,1,1,0,0,1,")" + std::string(name) + R"(",400,20,"黑体",0,18,"left",false,false,"?"])";
  }
};

TEST_F(LauncherTest, TheGameFindsTheLoadingScreenAndWhatLiesAboveIt) {
  screen().measure(1136, 640);  // 64 units less at the top and at the bottom
  // The first four bytes are the version, high byte first: 107 is shown as 1.07.
  install("version.dat", zlib::deflate(Bytes{0, 0, 0, 107, 0, 0, 0, 0}));
  install("Infomation.bxa", pack({{"img_a", 100, 50}}, R"({"img":{"img_a":[0,0]},
    "mc":{"mc_loading":{"objCount":{},"frames":[[],[]],"labels":[],"loop":true}},
    "spr":{"spr_xiaotieshi":[["img_a","img",0,0,1,1,0,0,1,""]],"spr_connectTip":[],"spr_alert_ui":[]}})"));
  install("Loading.bxa", pack({{"img_fill", 434, 20}}, R"({"img":{"img_fill":[0,0]},"spr":{
    "spr_loadingUI":[["barUI","spr",0,620,1,1,0,0,1,"barUI"],)" +
                                                           text("noticeTf") + R"(],
    "bar":[["img_fill","img",0,0,1,1,0,0,1,"_fillSkin"]],
    "barUI":[["bar","spr",0,0,1,1,0,0,1,"bar"],)" + text("jrBtn") +
                                                           "," + text("tfLogin") + "," + text("contentTf") + "," +
                                                           text("percentTf") + "," + text("tfTips") + "," +
                                                           text("tfVersion") + "]}}"));
  launch();
  EXPECT_EQ(starts, 1);
  EXPECT_EQ(the<Constants>().version, "1.07");
  EXPECT_THAT(engine.overlay->children(),
              ElementsAre(parts.loadUI, parts.mcLoading, parts.xiaotieshi, parts.connectTip, parts.alertUI));
  EXPECT_TRUE(parts.loadUI->visible);
  EXPECT_FALSE(parts.loadUI->child<TextField>("noticeTf")->visible || parts.barUI->child<TextField>("jrBtn")->visible);
  // The layout is 2 * 64 = 128 higher than this screen, so the bar moves up by that much to stay
  // at the bottom.
  EXPECT_EQ(parts.barUI->boundsOnStage().y, 620 - 128);
  EXPECT_EQ(parts.barUI->child<TextField>("tfVersion")->text, "v1.07");
  EXPECT_EQ(parts.barUI->child<TextField>("percentTf")->text, "20%");
  EXPECT_GT(text::length(parts.barUI->child<TextField>("tfTips")->text), 10);
  EXPECT_EQ(parts.xiaotieshi->boundsOnStage().bottom(), 640);
  for (const Ref<Node>& hidden : {Ref<Node>(parts.mcLoading), Ref<Node>(parts.alertUI)}) {
    EXPECT_FALSE(hidden->visible);
    // Half of 1136 and of 640: both are centred on the screen.
    EXPECT_EQ(hidden->toStage({0, 0}), (Point{568, 320}));
  }
  EXPECT_FALSE(parts.mcLoading->isPlaying());
  EXPECT_THAT(errors(), testing::IsEmpty());
}

TEST_F(LauncherTest, TheGameStartsWhateverIsMissing) {
  install("version.dat", {1, 2, 3});
  // An empty but readable package is no error, though its parts are missing; the absent Loading
  // package and the version file of three bytes are reported, in that order.
  install("Infomation.bxa", pack({}, "{}"));
  launch();
  EXPECT_EQ(starts, 1);
  EXPECT_FALSE(parts.loadUI || parts.barUI || parts.alertUI || parts.mcLoading);
  EXPECT_THAT(errors(), ElementsAre(HasSubstr("Loading"), HasSubstr("version.dat")));
}
