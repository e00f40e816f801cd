/*
 * Runs rounds of named frame and clock calls by hand and checks which of them run, and in what
 * order.
 */
#include <gmock/gmock.h>

#include "utils/WorldFrame.h"

using testing::ElementsAre;

struct WorldFrameTest : testing::Test {
  EventLoop loop;
  WorldFrame frames;
  Scope scope;
  std::string ran;

  void add(char name, std::function<void()> call = {}) {
    frames.addEnterFrame(std::string(1, name), scope, [this, name, call] {
      ran += name;
      // Comes last, as it may remove the very entry that is running.
      if (call) call();
    });
  }
  std::string run() {
    ran.clear();
    frames.onEnterFrame();
    return ran;
  }
};

TEST_F(WorldFrameTest, CallsMayComeAndGoDuringARound) {
  add('a', [this] { frames.removeEnterFrame("a"); });
  add('b');
  add('c', [this] { add('e'); });
  add('d', [this] { frames.removeEnterFrame("f"); });
  add('f');
  EXPECT_EQ(run(), "acde");  // "b" is passed over once
  // c adds e again, but the name is there already, so e runs once.
  EXPECT_EQ(run(), "bcde");
}

TEST_F(WorldFrameTest, OfOneNameTheFirstFrameCallAndTheLastClockCallCount) {
  int first = 0, second = 0;
  std::vector<std::string> clocks;
  auto closed = std::make_unique<Scope>();
  frames.addEnterFrame("x", *closed, [&] { first++; });
  frames.addEnterFrame("x", scope, [&] { second++; });
  run();
  // The end of its scope takes the first call out, and only then is the name free for another.
  closed = nullptr;
  EXPECT_FALSE(frames.hasEnterFrame("x"));
  frames.addEnterFrame("x", scope, [&] { second++; });
  run();
  EXPECT_EQ(first, 1);
  EXPECT_EQ(second, 1);
  for (const char* call : {"old", "other", "new"})
    frames.addClock(call == std::string("other") ? "y" : "x", scope,
                    [&, call](double time) { clocks.push_back(call + std::to_string(int(time))); });
  frames.onClock(7);
  // "new" has replaced "old" and comes after "other", although x was named first.
  EXPECT_THAT(clocks, ElementsAre("other7", "new7"));
}

TEST_F(WorldFrameTest, FramesAreCountedOverHalfASecond) {
  loop.clock.setByHand(0);
  // 17 steps of 33.3 ms make 567 ms, clearly past the half second; 15 would be just on it.
  for (int i = 0; i < 17; i++) {
    loop.clock.advance(1000 / 30.0);
    run();
  }
  EXPECT_NEAR(frames.mFps, 30, 0.01);
}
