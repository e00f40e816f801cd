/*
 * Drives the barrage by hand: onClock() stands for the passing second and frame() moves what is on
 * screen. The tests read the lines back from the topmost child of the layer above the UI, so
 * nothing else may be put on that layer later.
 */
#include "quick/Barrage.h"
#include "quick/QuickTest.h"
#include "runtime/Screen.h"
#include "utils/WorldFrame.h"

struct BarrageTest : QuickTest {
  Barrage barrage;

  std::vector<Ref<Node>> lines() const {
    auto& over = *layers().layerUIOver;
    return over.count() ? std::dynamic_pointer_cast<Container>(over.at(over.count() - 1))->children()
                        : std::vector<Ref<Node>>{};
  }
};

TEST_F(BarrageTest, LinesComeInFiveLanesAndNeverRunIntoEachOther) {
  barrage.openBarrage();
  barrage.add(Value::list({7}));
  // Every third line has 30 characters and the others one, so lines of very different width follow
  // each other.
  for (int i = 0; i < 20; i++) barrage.add(Value::list({std::string(i % 3 ? 1 : 30, 'a' + i)}));
  the<WorldFrame>().onClock();
  EXPECT_THAT(lines(), testing::SizeIs(5));
  for (int second = 0; second < 120 && !(second > 5 && lines().empty()); second++) {
    the<WorldFrame>().onClock();
    for (int i = 0; i < 4; i++) {
      frame(250);
      auto shown = lines();
      for (const auto& one : shown)
        for (const auto& other : shown) {
          bool ahead = one->y == other->y && one->x < other->x;
          // A pair counts once its right-hand line has come onto the screen; up to one pixel of
          // overlap is let through.
          if (ahead && other->x < ::screen().mCurrentWidth) {
            ASSERT_LT(one->x + one->width(), other->x + 1) << second;
          }
        }
    }
  }
  EXPECT_THAT(lines(), testing::IsEmpty());
}

TEST_F(BarrageTest, ClosedItForgetsWhatItHad) {
  barrage.openBarrage();
  for (int i = 0; i < 9; i++) barrage.add(Value::list({"a"}));
  the<WorldFrame>().onClock();
  barrage.closeBarrage();
  // Added while closed, this line must be dropped as well.
  barrage.add(Value::list({"b"}));
  the<WorldFrame>().onClock();
  barrage.openBarrage();
  the<WorldFrame>().onClock();
  EXPECT_THAT(lines(), testing::IsEmpty());
}
