/*
 * Builds a complete client over folders of its own for each test and drives it frame by frame, on
 * a clock that moves only when a test advances it. The constructor loads packs, texts and tables
 * before a test body runs. After that pass() moves time on and settle() lets loads finish, while
 * find(), textOf() and tap() look at the screen and act on it as a user would.
 */
#pragma once
#include <gmock/gmock.h>

#include <chrono>
#include <filesystem>
#include <thread>

#include "Client.h"
#include "device/Files.h"
#include "display/Quad.h"
#include "layout/LayoutPack.h"
#include "load/AssetLoad.h"
#include "quick/SharedPacks.h"
#include "runtime/Layers.h"
#include "utils/Defined.h"
#include "utils/Log.h"
#include "utils/Settings.h"
#include "utils/tables.h"
#include "utils/texts.h"

// The client with all that a start loads, but without a window, its connections and a first screen. The clock is turned
// by hand.
struct QuickTest : testing::Test {
  // The process id keeps test processes that run side by side out of each other's folders. Tests
  // in one process share the path, so the destructor has to clear it.
  const std::string device = std::filesystem::temp_directory_path() / ("quick-test-" + std::to_string(getpid()));
  Slots slots;
  std::optional<Client> client;
  Scope scope;

  QuickTest() {
    folders() = {device + "/home", device + "/storage", device + "/desktop", PACKAGE};
    the<Settings>().sound = false;
    // Constructed only now, so that its constructor already finds the folders and the sound
    // setting.
    client.emplace();
    engine().loop.clock.setByHand(Clock::toEpoch({2026, 5, 20, 10}));
    layers().build(engine().stage->add(make<Container>()));
    AssetLoad load("domainLib", true);
    for (const char* pack : {"domainLib", "halfBodyTemplate", "noZantUpdate", "images/coachHead", "match/match_com"})
      load.addFile(the<Defined>().ASSETMODULE + pack + ".bxa");
    load.start(scope, {}, false);
    settle();
    the<SharedPacks>().domainLib = load.assets;
    Quick::readLanguage(files::readText("assets/Language.txt"));
    Quick::openTables(ZipArchive(files::read("assets/datas/datas.dat")));
  }
  // The scope ends while the client still exists, and the folder goes last, when no client is left
  // that uses it.
  ~QuickTest() override {
    scope.end();
    client.reset();
    std::filesystem::remove_all(device);
  }

  void TearDown() override {  // layouts and textures were all there
    EXPECT_THAT(the<Log>().channel(Log::error),
                testing::Each(testing::Not(testing::ContainsRegex("has no |TEXTURE NOT FIND"))));
  }

  Engine& engine() { return client->engine; }

  // With 0 a frame runs without time passing, so settle() can handle arrived files without
  // bringing any timer nearer.
  void frame(double ms = 0) {
    engine().loop.clock.advance(ms);
    engine().frame();
  }
  void settle() {  // until all files have come
    auto start = std::chrono::steady_clock::now();
    // The limit is measured in real time, because the loop's own clock stands still here. A
    // timeout leaves only this method: the test fails, but its body goes on.
    while (!engine().loop.idle()) {
      ASSERT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(60)) << "it never came";
      std::this_thread::yield();
      frame();
    }
    frame();
  }
  Ref<LayoutPack> load(const std::string& file) {
    AssetLoad load(file.substr(0, file.find('.')));
    load.addFile(file);
    load.start(scope, {}, false);
    settle();
    return make<LayoutPack>(load.mQuote, load.assets);
  }
  // Time moves in steps of at most a thirtieth of a second, so 0.05 s becomes frames of 33.3 and
  // 16.7 ms. Zero seconds run no frame at all.
  void pass(double seconds) {
    constexpr double step = 1000 / 30.0;
    for (double left = seconds * 1000; left > 0; left -= step) {
      frame(std::min(left, step));
      settle();
    }
  }

  // The topmost that is shown under a name.
  Ref<Node> find(std::string_view name) {
    Ref<Node> found;
    // Returning false keeps the search going, so a later match replaces an earlier one, and one in
    // the overlay replaces one on the stage.
    auto look = [&](Node& node) {
      if (node.name == name && shown(node)) found = node.shared_from_this();
      return false;
    };
    for (auto& root : {engine().stage, engine().overlay}) Container::search(root, look);
    return found;
  }
  static bool shown(const Node& node) {
    for (const Node* above = &node; above; above = above->parent())
      if (!above->visible || above->alpha <= 0) return false;
    return true;
  }
  std::string textOf(std::string_view name) {
    auto text = std::dynamic_pointer_cast<TextField>(find(name));
    return text ? text->text : "";
  }

  // What the user does.
  static Point middle(const Node& node) {
    Rect place = node.boundsOnStage();
    return {place.x + place.width / 2, place.y + place.height / 2};
  }
  void hold(Point at, double seconds) {
    engine().touch(1, TouchPhase::began, at);
    pass(seconds);
    engine().touch(1, TouchPhase::ended, at);
    frame();
  }
  void tap(Point at) { hold(at, 0); }
  void tap(std::string_view name) {
    auto node = find(name);
    ASSERT_TRUE(node) << name << " isn't there";
    tap(middle(*node));
  }
  // Whether a tap there would reach a screen.
  bool screensTakeTouch() {
    // A small probe on the UI layer: if something above it takes the touch, the hit is not the
    // probe.
    auto button = layers().layerUI->add(make<Quad>(8, 8));
    bool reached = engine().stage->hit(middle(*button)) == button;
    button->dispose();
    return reached;
  }
};
