/*
 * Gives the layout tests a stage to show nodes on, a log of the events heard there, and touches to
 * send. load() turns pictures and a JSON layout into a LayoutPack, and takeHeard() empties the log
 * as it returns it.
 */
#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "load/AssetLoad.h"
#include "load/LoadTest.h"

struct LayoutTest : LoadTest {
  LayoutTest() { addStandardComponents(); }

  Ref<LayoutPack> load(const std::vector<Picture>& pictures, const std::string& layout) {
    install("Test.bxa", pack(pictures, layout));
    AssetLoad load("Test");
    load.addFile("Test.bxa");
    load.start(scope);
    // Loading has to be through before the pack is handed out, so that tests find its pictures at
    // once.
    settle();
    return make<LayoutPack>("Test", load.assets);
  }
  template <class T>
  Ref<T> show(const Ref<T>& node) {
    engine.stage->add(node);
    return node;
  }
  // What happens to it, in order. Bubbling events are heard on the stage.
  std::vector<std::string> heard;
  void hear(std::initializer_list<const char*> types) {
    for (const char* type : types) engine.stage->on(type, scope, [this](Event& event) { heard.push_back(event.type); });
  }
  std::vector<std::string> takeHeard() { return std::exchange(heard, {}); }

  void press(Point at, int finger = 1) { engine.touch(finger, TouchPhase::began, at); }
  void drag(Point to, int finger = 1) { engine.touch(finger, TouchPhase::moved, to); }
  void lift(Point at, int finger = 1, bool cancelled = false) {
    engine.touch(finger, TouchPhase::ended, at, cancelled);
  }
  void tap(Point at) {
    press(at);
    lift(at);
  }
};
