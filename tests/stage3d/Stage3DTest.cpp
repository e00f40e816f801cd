/*
 * Checks how 3D windows load, cover one another and end, how footballers choose and share their
 * looks, and how camera keys and the black overlay behave. Windows made by the fixture write their
 * opening and ending into a common log, so a test can compare the whole order of events. Loading
 * is asynchronous: a test shows a window or dresses a player, then settles or passes time before
 * it looks at the result. Tests that build a footballer load the model library first.
 */
#include "device/Window.h"
#include "model/Dynamic.h"
#include "quick/QuickTest.h"
#include "runtime/Module.h"
#include "stage3d/Footballer.h"
#include "stage3d/Model3DLoad.h"
#include "stage3d/SceneManager.h"
#include "stage3d/screenBlack.h"
#include "widget/TextInput.h"

using testing::ElementsAre;

struct Stage3DTest : QuickTest {
  std::vector<std::string> log;

  // Shows one model, and opens a module if it is given one.
  struct Window : Base3DView {
    Window(Stage3DTest& test, std::string file, ModuleName module) : test(test), file(file), module(module) {}
    std::vector<std::string> load3DRes() override { return {file}; }
    // Runs once the window's resources are through loading. The camera's x is set to the length of
    // the file name, which tells later whose camera is in use: 8 for "football", 9 for
    // "line/line".
    void open2dWin() override {
      test.log.push_back("open " + file);
      add(model(file));
      camera().position.x = static_cast<float>(file.size());
      setRender3D(true);
      if (!module.empty()) openModule(module, {{"loading", false}});
    }
    void preDestroy() override { test.log.push_back("end " + file); }
    Stage3DTest& test;
    std::string file;
    ModuleName module;
  };
  // Returns before the model has loaded; the caller has to settle or pass time before the window
  // opens.
  Ref<Window> show(const std::string& file, ModuleName module = {}) {
    auto window = make<Window>(*this, file, module);
    the<SceneManager>().setView(window);
    return window;
  }
  // Joins the names of the first child of each window in the scene, so a single name also proves
  // that a single window is there. Windows without a child must not be in the scene when this is
  // called.
  std::string inScene() {
    std::string names;
    for (auto& window : engine().scene->root().children()) names += window->children().at(0)->name;
    return names;
  }
  // Any file that fails to load fails the test. Settling here means that the library is ready when
  // the caller goes on.
  void loadLibrary() {
    the<Model3DLoad>().initLibrary(
        scope, [](double) {}, [](auto& file) { ADD_FAILURE() << file; });
    settle();
  }
};

TEST_F(Stage3DTest, AWindowWaitsBeneathANewerOneAndEachEndsOnce) {
  auto below = show("football");
  settle();
  auto above = show("line/line");
  EXPECT_EQ(inScene(), "football") << "until the new one has loaded";
  settle();
  EXPECT_EQ(inScene(), "line/line");
  the<SceneManager>().remove(*above);
  // Removing a window a second time must change nothing; the log at the end has one "end
  // line/line".
  the<SceneManager>().remove(*above);
  EXPECT_EQ(inScene(), "football");
  // The lower window gets its own camera back, 8 rather than the 9 of the window above.
  EXPECT_EQ(Base3DView::camera().position.x, 8);
  the<SceneManager>().removeExistingView();
  EXPECT_TRUE(engine().scene->empty());
  EXPECT_THAT(log, ElementsAre("open football", "open line/line", "end line/line", "end football"));
}

TEST_F(Stage3DTest, ALoadingWindowGivesWayAndAMissingModelStaysEmpty) {
  show("football");
  show("none");
  settle();
  // The first window was replaced while still loading, so it ends without having opened. The
  // second opens although its model is missing, and the missing file goes to the error log.
  EXPECT_THAT(log, ElementsAre("end football", "open none"));
  EXPECT_THAT(the<Log>().channel(Log::error), testing::Contains(testing::HasSubstr("none.dl")));
}

TEST_F(Stage3DTest, AWindowEndsWithItsModule) {
  auto first = show("football", "LogModule");
  pass(1);
  Module::OpenModule("LogModule");
  pass(1);
  EXPECT_EQ(the<SceneManager>().windowOf(Module::GetMediator("LogModule")->openBody()), first) << "opened by name";
  show("line/line", "LogModule");
  pass(1);
  EXPECT_EQ(inScene(), "line/line");
  // With keepMode off, closing the module ends both windows that were opened with it, the covered
  // one first.
  Module::GetMediator("LogModule")->keepMode = false;
  Module::CloseModule("LogModule");
  EXPECT_TRUE(engine().scene->empty());
  EXPECT_THAT(log, ElementsAre("open football", "open line/line", "end football", "end line/line"));
}

TEST_F(Stage3DTest, LooksHaveDefaults) {
  // A kit number that is unknown, zero or negative falls back to a default, which depends on side
  // and role: 1001 and 5003 for home and away players, 1002 and 3003 for their goalkeepers.
  const std::pair<Look, const char*> kits[] = {{{.kit = 5003}, "5003"},
                                               {{.kit = 0}, "1001"},
                                               {{.goalkeeper = true, .kit = 987654}, "1002"},
                                               {{.home = false, .kit = -1}, "5003"},
                                               {{.goalkeeper = true, .home = false}, "3003"}};
  for (auto& [look, kit] : kits) EXPECT_EQ(look.kitFile(), std::string("test7/cloth/") + kit + ".n");
  // A name that is no known face gives the default file, and so does one with a path in it, which
  // must not end up in the file name.
  for (const char* face : {"", "nobody", "../face/GGG_00002"})
    EXPECT_EQ(Look{.face = face}.faceFile(), "test7/face/GGG_00002.m");
  EXPECT_EQ(Look{.goalkeeper = true}.skinFile(), "test7/skin/2_1.n");
}

TEST_F(Stage3DTest, PlayersShareTexturesWhichGoWithTheLastWearer) {
  loadLibrary();
  auto one = make<Footballer>(false, Footballer::onPitch), other = make<Footballer>(false, Footballer::showcase);
  // Layer 1 of this material is the kit; layer 0 beneath it is the skin.
  auto kitOf = [](Footballer& player) { return player.body->material("m_3")->layers.at(1).texture; };
  one->dress({.kit = 5003, .hairStyle = 9}, [] { ADD_FAILURE() << "a later look has taken its place"; });
  one->dress({.kit = 1001, .hairStyle = 2, .hairColor = 3});
  settle();
  // No settling in between: the texture is already loaded for the first player, so the second one
  // has it immediately. Hair style 999 does not exist and adds no child to the body.
  other->dress({.kit = 1001, .hairStyle = 999});
  EXPECT_EQ(kitOf(*one), kitOf(*other)) << "at once";
  EXPECT_GT(one->node->find("HairStyle/2")->worldPosition().y, 20);
  EXPECT_TRUE(other->body->children().empty());

  // A weak pointer watches the texture without keeping it alive. It must survive while the second
  // player wears it and expire as soon as he is gone.
  std::weak_ptr kit = kitOf(*one);
  one->dress({.kit = 5003});
  settle();
  EXPECT_TRUE(one->body->children().empty());
  EXPECT_FALSE(kit.expired());
  other = nullptr;
  EXPECT_TRUE(kit.expired());
}

TEST_F(Stage3DTest, FaceAndKitGoByTheNamesOfTheMaterials) {
  loadLibrary();
  Footballer player(false, Footballer::onPitch);
  // With the surfaces in reverse order, a lookup by position would put face and kit on the wrong
  // ones.
  std::ranges::reverse(player.body->surfaces);
  player.dress({});
  settle();
  EXPECT_EQ(player.body->material("m_2")->layers.size(), 1u) << "the face";
  EXPECT_EQ(player.body->material("m_3")->layers.size(), 2u) << "skin and kit";
}

TEST_F(Stage3DTest, ArrowKeysMoveTheCameraUnlessAnInputHasTheFocus) {
  client->start();
  for (int key : {Key::left, Key::left, Key::right, Key::up, Key::up, Key::up, Key::down}) engine().key(key);
  engine().stage->add(make<TextInput>())->setFocus();
  engine().key(Key::left);
  // One step is 5. Two left and one right give -5, three up and one down give 10, and the last
  // left is ignored because the input has the focus.
  EXPECT_EQ(Base3DView::camera().position, glm::vec3(-5, 10, 0));
}

TEST_F(Stage3DTest, TheBallIsWhereThePlayerWasSaidToReach) {
  loadLibrary();
  Footballer player(false, Footballer::onPitch);
  player.body->play("L120");
  for (int frame = 0; frame < 8; frame++) player.body->advance();
  // Computed before the player turns; after turning, the ball itself must lie at this point.
  glm::vec3 reach = player.reach(player.body->frame(), {3, 0, 0});
  player.lookToward({3, 0, 0});
  EXPECT_LT(glm::distance(player.ballPosition(), reach), 0.01);
  EXPECT_GT(reach.x, 1) << "in front of him";
}

TEST_F(Stage3DTest, AFadeGoesOnWhenAnotherTakesTheOverlay) {
  bool done = false;
  fadeThroughBlack(scope, [&] { done = true; });
  pass(0.05);
  // Takes over the overlay in the middle of the fade. The overlay is gone after the shorter time,
  // yet the callback of the first fade must still come.
  showCameraBlack(0.2);
  pass(0.4);
  EXPECT_FALSE(find("screenBlack"));
  pass(0.6);
  EXPECT_TRUE(done);
}
