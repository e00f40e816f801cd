#pragma once
#include <gmock/gmock.h>

#include "display/Engine.h"

// An engine without a window, whose clock is turned by hand.
struct DisplayTest : testing::Test {
  Engine engine{1136, 768};
  Scope scope;
  DisplayTest() {
    engine.loop.clock.setByHand(0);
    engine.frame();
  }
  void pass(double ms) {
    engine.loop.clock.advance(ms);
    engine.frame();
  }
  void tap(Point at) {
    engine.touch(1, TouchPhase::began, at);
    engine.touch(1, TouchPhase::ended, at);
  }
};
