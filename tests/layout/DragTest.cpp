/*
 * Drags a picture from a screen to a layer above it, both at half scale, and checks the order of
 * the callbacks and where the picture ends up. Touches are given in stage units, so a finger that
 * moves 4 has moved 8 in the layer's units, which the limits refer to. start() replaces the Drag
 * for tests that need a rest time or a direction.
 */
#include "layout/Drag.h"
#include "layout/LayoutTest.h"
#include "layout/SliderBlock.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct DragTest : LayoutTest {
  Ref<Container> screen = show(make<Container>()), layer = show(make<Container>());
  Ref<Node> photo = screen->add(make<Image>(Texture::blank(40, 40)));
  std::unique_ptr<Drag> drag_;
  std::vector<std::string> calls;

  DragTest() {
    screen->scale(0.5);
    layer->scale(0.5);
    photo->place(200, 100);
    start();
  }
  void start(double keepTime = 0, Drag::Direction direction = Drag::any) {
    drag_ = std::make_unique<Drag>(*photo, layer, "coach");
    drag_->mKeepTime = keepTime;
    drag_->mDragDirection = direction;
    drag_->beginCall = [this](Drag&) { calls.push_back("begin"); };
    drag_->moveCall = [this](Drag&) { calls.push_back("move"); };
    drag_->endCall = [this](Drag& drag) {
      calls.push_back("end");
      // initPt is a point on the stage, so it has to go through the parent's scale: 100, 50
      // becomes 200, 100 again.
      Point home = drag.initParent->fromStage(drag.initPt);
      drag.initParent->add(photo);
      photo->place(home.x, home.y);
    };
  }
  std::vector<std::string> takeCalls() { return std::exchange(calls, {}); }
};

TEST_F(DragTest, AnObjectFollowsTheFingerAboveAllScreensAndGoesHome) {
  int heardAbove = 0;
  screen->on(Event::touch, scope, [&](Event&) { heardAbove++; });
  press({105, 55});
  // This frame lets "begin" come before the first move; the test that disposes the screen leaves
  // it out and hears "move" alone.
  frame();
  drag({120, 55});
  drag({135, 75});
  EXPECT_EQ(photo->parent(), layer.get());
  EXPECT_EQ(photo->boundsOnStage(), (Rect{130, 70, 20, 20}));
  EXPECT_EQ(heardAbove, 1) << "a list that it lies in doesn't scroll";
  lift({135, 75});
  EXPECT_THAT(takeCalls(), ElementsAre("begin", "move", "move", "end"));
  EXPECT_EQ(photo->boundsOnStage(), (Rect{100, 50, 20, 20}));

  press({105, 55});
  drag({109, 55});  // 8 of the layer's units: nobody holds a finger quite still
  lift({109, 55});
  frame();
  EXPECT_THAT(takeCalls(), ElementsAre("begin"));
  press({105, 55});
  drag({205, 55});
  lift({205, 55}, 1, true);
  EXPECT_TRUE(drag_->cancelled);
  drag_->touchable = false;
  press({105, 55});
  drag({205, 55});
  EXPECT_EQ(photo->parent(), screen.get());
}

TEST_F(DragTest, MayWaitForAFingerThatRests) {
  start(500);
  press({105, 55});
  frame(499);
  // Moving before the 500 ms are over spoils the whole touch, so dragging on later does nothing.
  drag({111, 55});  // 12 of the layer's units
  frame(1);
  drag({200, 55});
  lift({200, 55});
  EXPECT_THAT(takeCalls(), IsEmpty());
  press({105, 55});
  frame(500);
  drag({200, 55});
  EXPECT_THAT(takeCalls(), ElementsAre("begin", "move"));
}

TEST_F(DragTest, MayWaitForADirection) {
  start(0, Drag::vertical);
  // In the layer's units, 12 down against 3 sideways begins a vertical drag, 10 is still too
  // little to tell, and 11 by 11 doesn't count as vertical. Once refused, the touch stays refused,
  // however far down it goes.
  struct {
    Point by;
    std::vector<std::string> calls;
  } cases[] = {{{3, 12}, {"begin", "move", "move", "end"}},
               {{12, 4}, {}},
               {{0, 10}, {"begin", "move", "end"}},  // decided by the next move
               {{11, 11}, {}}};
  for (auto& first : cases) {
    press({105, 55});
    drag(Point{105, 55} + first.by * 0.5);
    EXPECT_EQ(photo->parent(), screen.get());
    drag({105, 155});
    drag({105, 255});
    lift({105, 255});
    EXPECT_EQ(takeCalls(), first.calls) << first.by.x << ", " << first.by.y;
  }
}

TEST_F(DragTest, WhatIsDraggedGoesWithItsScreen) {
  std::weak_ptr<Node> held = photo;
  press({105, 55});
  drag({200, 55});
  photo = nullptr;
  screen->dispose();
  // The photo lies in the layer at this moment, yet it goes with the screen it came from.
  EXPECT_EQ(layer->count(), 0);
  drag({210, 55});
  lift({210, 55});
  frame(100);
  EXPECT_THAT(takeCalls(), ElementsAre("move"));
  EXPECT_TRUE(held.expired());
}

TEST_F(DragTest, ASwitchSnapsToTheNearerEnd) {
  auto dialog = show(make<Container>());
  dialog->add(make<Image>(Texture::blank(1000, 700)));
  auto track = dialog->add(make<Container>());
  track->add(make<Image>(Texture::blank(100, 40)))->name = "imgBg";
  auto block = track->add(make<Image>(Texture::blank(40, 40)));
  block->name = "imgBlock";
  SliderBlock slider(*track);
  track->on(SliderBlock::stateChange, scope, [&](Event& event) { calls.push_back(event.data["state"].toText()); });
  auto swipe = [&](double by) {
    press({500, 600});
    drag({500 + by, 600});
    lift({500 + by, 600});
    return block->x;
  };
  // The ends are 0 and 62, and the block has to pass the middle: 31 falls back and 31.5 goes on.
  // Each swipe reports a state, even if the block stays where it was, hence the 4 calls.
  EXPECT_EQ(swipe(31), 0);
  EXPECT_EQ(swipe(31.5), 62);
  EXPECT_EQ(swipe(0), 62);
  EXPECT_EQ(swipe(-200), 0);
  EXPECT_EQ(calls.size(), 4);
  EXPECT_FALSE(slider.state());
  press({50, 20});
  lift({51, 20});
  EXPECT_FALSE(slider.state());
}
