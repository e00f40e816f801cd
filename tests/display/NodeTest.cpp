/*
 * Builds small trees of containers and quads on an engine's stage and drives fingers and time by
 * hand, collecting what handlers hear in a log or a counter. Touches enter through engine.touch,
 * tap or the window; time passes through pass in milliseconds, while tweens are given seconds.
 * Some counters add 1, 10 or 100, so that one sum tells which callbacks ran. Listeners, timers and
 * tweens hang on a scope, and the tests rely on its end silencing them.
 */
#include <cmath>

#include "device/Window.h"
#include "display/Container.h"
#include "display/DisplayTest.h"
#include "display/Image.h"
#include "display/NineSlice.h"
#include "display/Quad.h"

using testing::ElementsAre;

struct NodeTest : DisplayTest {};

TEST_F(NodeTest, SizesScaleAndGrowBackFromNothing) {
  auto box = make<Container>();
  box->add(make<Quad>(100, 50));
  box->setWidth(50);
  EXPECT_EQ(box->scaleX, 0.5);
  // At scale 0 the present width is 0 too, so the new scale can't come from a ratio of widths; it
  // has to come from the unscaled width, 200 / 100 = 2.
  box->scaleX = 0;
  box->setWidth(200);
  EXPECT_EQ(box->width(), 200);
  box->setWidth(0);
  box->setWidth(100);
  EXPECT_EQ(box->width(), 100);
  box->scaleX = -1;
  box->setWidth(50);
  EXPECT_EQ(box->scaleX, -0.5) << "mirrored stays mirrored";
  box->scaleX = 0;
  EXPECT_FALSE(std::isnan(box->fromStage({5, 5}).x));
}

TEST_F(NodeTest, EqualSkewsTurn) {
  Quad quad(10, 10);
  // Equal skews are a rotation: a quarter turn takes (10, 0) to (0, 10), within the rounding of
  // M_PI.
  quad.skewX = quad.skewY = M_PI / 2;
  Point corner = quad.matrix() * Point{10, 0};
  EXPECT_NEAR(corner.x, 0, 1e-9);
  EXPECT_NEAR(corner.y, 10, 1e-9);
}

TEST_F(NodeTest, ChildrenMoveBetweenParentsAndKeepTheirDepth) {
  auto a = make<Container>(), b = make<Container>();
  auto first = a->add(make<Quad>()), second = a->add(make<Quad>()), third = a->add(make<Quad>());
  b->add(second);
  EXPECT_THAT(a->children(), ElementsAre(first, third));
  a->replace(*first, second, true);
  EXPECT_THAT(a->children(), ElementsAre(second, third));
  EXPECT_TRUE(first->disposed());
  a->raise(*second);
  EXPECT_EQ(a->indexOf(*second), 1);
  EXPECT_THROW(a->add(a), std::logic_error);
}

TEST_F(NodeTest, DisposalEndsAllThatIsInIt) {
  auto box = engine.stage->add(make<Container>());
  auto child = box->add(make<Quad>());
  int calls = 0;
  // The end of the box ends the child's scope too, so the timer's 1 stays out of the sum; the
  // second dispose adds no second 10.
  timers().after(0, child->scope(), [&] { calls++; });
  child->onDispose = [&] { calls += 10; };
  box->dispose();
  box->dispose();
  pass(100);
  EXPECT_EQ(calls, 10);
  EXPECT_EQ(engine.stage->count(), 0u);
}

TEST_F(NodeTest, ATouchStaysWithItsObjectAndAlwaysEnds) {
  auto lower = engine.stage->add(make<Quad>(100, 100));
  auto group = engine.stage->add(make<Container>());
  group->touchGroup = true;
  auto inner = group->add(make<Quad>(50, 50));
  std::vector<std::string> log;
  auto watch = [&](Node& node, std::string name) {
    // name is copied because the handler outlives this call; node may be a reference, as it refers
    // to the tree's own object.
    node.on(Event::touch, scope, [&, name](Event& event) {
      const Touch* touch = event.touchOn(node);
      log.push_back(name + std::to_string(int(touch->phase)) + (touch->cancelled ? "!" : ""));
      EXPECT_EQ(touch->target.get(), &node);
    });
  };
  watch(*lower, "lower");
  watch(*group, "group");
  engine.touch(1, TouchPhase::began, {10, 10});
  engine.stage->add(make<Container>());
  engine.touch(1, TouchPhase::moved, {90, 90});
  // The group has kept the touch although the finger is now outside inner and over lower. Locking
  // the stage doesn't swallow the end: it comes as phase 2, marked as cancelled by "!".
  engine.stage->touchable = false;
  engine.touch(1, TouchPhase::ended, {90, 90});
  EXPECT_THAT(log, ElementsAre("group0", "group1", "group2!"));

  log.clear();
  engine.stage->touchable = true;
  inner->touchable = false;
  tap({10, 10});
  EXPECT_THAT(log, ElementsAre("lower0", "lower2")) << "what can't be touched lets the touch through";
}

TEST_F(NodeTest, StoppingATouchHidesItFromAbove) {
  auto list = engine.stage->add(make<Container>());
  auto row = list->add(make<Quad>(50, 50));
  int heard = 0;
  // Hears the beginning and the end. Without the stop it would count 3; if the parents were looked
  // up anew for each phase, 1.
  list->on(Event::touch, scope, [&](Event&) { heard++; });
  row->on(Event::touch, scope, [&](Event& event) {
    if (event.touchOn(*row)->phase == TouchPhase::moved) event.stop();
  });
  engine.touch(1, TouchPhase::began, {5, 5});
  engine.stage->add(make<Container>())->add(row);  // lifted to another layer: the list still hears the end
  engine.touch(1, TouchPhase::moved, {9, 9});
  engine.touch(1, TouchPhase::ended, {9, 9});
  EXPECT_EQ(heard, 2);
}

TEST_F(NodeTest, AClipHidesFromTouchesToo) {
  auto box = engine.stage->add(make<Container>());
  box->clip = Rect{0, 0, 20, 20};
  auto quad = box->add(make<Quad>(100, 100));
  quad->alpha = 0;
  EXPECT_EQ(engine.stage->hit({10, 10}), quad) << "unseen, but there";
  EXPECT_EQ(engine.stage->hit({50, 50}), engine.stage);
}

TEST_F(NodeTest, AMissingChildIsReportedAndTheScreenGoesOn) {
  std::vector<std::string> problems;
  onError([&](const ErrorReport& report) { problems.push_back(report.message); });
  auto box = make<Container>();
  box->name = "panel";
  box->add(make<Quad>())->name = "star";
  // star is a Quad, so child reports the miss and still gives an Image to write to; findChild
  // gives nothing and reports nothing.
  box->child<Image>("star")->x = 5;
  EXPECT_FALSE(box->findChild<Image>("star"));
  onError(nullptr);
  EXPECT_THAT(problems, ElementsAre(testing::HasSubstr("'star'")));
}

TEST_F(NodeTest, TweensEndExactlyAndTheNewerOneTakesOver) {
  auto quad = engine.stage->add(make<Quad>(10, 10));
  std::vector<std::string> log;
  // The later tween takes x away, but alpha stays with this one, so it runs its full second and
  // calls back after b.
  tween(scope, *quad, 1).to(&Node::alpha, 0).to(&Node::x, 100).ease(ease::linear).onEnd([&] { log.push_back("a"); });
  pass(500);
  EXPECT_NEAR(quad->x, 50, 1e-9);
  tween(scope, *quad, 0.25).to(&Node::x, 7).onEnd([&] { log.push_back("b"); });
  pass(250);
  EXPECT_EQ(quad->x, 7);
  pass(250);
  EXPECT_EQ(quad->alpha, 0);
  EXPECT_THAT(log, ElementsAre("b", "a"));
  tween(scope, *quad, 1).to(&Node::x, 0);
  engine.tweens.stop(*quad);
  pass(1000);
  EXPECT_EQ(quad->x, 7);
}

TEST_F(NodeTest, AMoveThatHasLostItsGoalToANewerOneNoLongerCallsBack) {
  auto view = engine.stage->add(make<Quad>(10, 10));
  // alpha is the only goal here; once it is lost, a late callback would hide a view that is being
  // shown again.
  tween(scope, *view, 0.5).to(&Node::alpha, 0).onEnd([&] { view->visible = false; });
  pass(250);
  tween(scope, *view, 0.5).to(&Node::alpha, 1);
  pass(600);
  EXPECT_TRUE(view->visible) << "it was opened again while it faded";
  EXPECT_EQ(view->alpha, 1);

  engine.loop.clock.advance(400);  // a frame that takes long, and asks for a move at its end
  // Time counts from the coming frame. Were the 400 ms included, x would jump to 400 / 500 * 100 =
  // 80.
  tween(scope, *view, 0.5).to(&Node::x, 100).ease(ease::linear);
  engine.frame();
  EXPECT_EQ(view->x, 0);
  int calls = 0;
  tween(scope, 0).onEnd([&] { calls++; });
  tween(scope, 0.1).onEnd([&] { calls += 10; });
  pass(50);
  EXPECT_EQ(calls, 1);
  pass(50);
  EXPECT_EQ(calls, 11);
}

TEST_F(NodeTest, FramesAreHeardOnceByWhoeverIsOnTheStage) {
  auto node = engine.stage->add(make<Quad>());
  int frames = 0;
  for (int i = 0; i < 3; i++) {  // as a text that is told to scroll again and again
    Scope before;
    node->on(Event::enterFrame, before, [&](Event&) { frames += 100; });
  }
  node->on(Event::enterFrame, scope, [&](Event&) {
    frames++;
    // Each pass of 33 ms is one frame: 1, none while off the stage, 2, then 3, where the node is
    // disposed of inside its own handler; the last pass adds nothing.
    if (frames == 3) node->dispose();
  });
  pass(33);
  node->removeFromParent();
  pass(33);
  EXPECT_EQ(frames, 1);
  engine.stage->add(node);
  pass(33);
  pass(33);
  pass(33);
  EXPECT_EQ(frames, 3);
}

TEST_F(NodeTest, WhatLiesAboveTheStageWorksWhileItIsLocked) {
  std::vector<std::string> log;
  engine.stage->add(make<Quad>(100, 100))->on(Event::touch, scope, [&](Event&) { log.push_back("stage"); });
  auto notice = engine.overlay->add(make<Quad>(50, 50));
  notice->on(Event::touch, scope, [&](Event&) { log.push_back("overlay"); });
  for (const char* raw : {"press", "release"}) engine.input.listen(raw, scope, [&](auto& e) { log.push_back(e.type); });
  engine.stage->touchable = false;
  tap({10, 10});
  tap({90, 90});
  EXPECT_THAT(log, ElementsAre("press", "overlay", "release", "overlay", "press", "release"));
  log.clear();
  engine.stage->touchable = true;
  tap({90, 90});
  EXPECT_THAT(log, ElementsAre("press", "stage", "release", "stage"));
}

TEST_F(NodeTest, ADoubleClickMissesWhatItsFirstHalfHasOpened) {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  engine.openWindow("test");
  std::vector<std::string> log;
  auto open = [&](const std::string& screen) {
    // Each button has the same place and name; it is the parent's name that tells a list from a
    // dialog.
    auto button = engine.stage->add(make<Container>())->add(make<Quad>(50, 50));
    button->parent()->name = screen;
    button->name = "closeBtn";
    button->on(Event::touch, scope, [&, screen](Event& event) {
      if (event.touches[0].phase == TouchPhase::began) log.push_back(screen);
    });
  };
  auto click = [&] {
    for (auto phase : {Finger::began, Finger::ended}) engine.window()->onTouch({0, phase, 10, 10});
  };
  open("list");
  click();
  open("list");  // filled anew
  click();
  open("dialog");
  // The clock moves 500 ms within the drawing, so elapsed time alone would let the next click
  // through; the dialog takes a click only after another frame.
  engine.onRender = [&] { engine.loop.clock.advance(500); };
  engine.frame();  // the second half waits while the dialog is drawn
  click();
  EXPECT_THAT(log, ElementsAre("list", "list"));
  engine.frame();
  click();
  EXPECT_THAT(log, ElementsAre("list", "list", "dialog"));
}

TEST_F(NodeTest, ATweenWhoseStartEndsItsScopeTouchesNothing) {
  int calls = 0;
  // The scope ends inside the tween's own first callback, so the same step must stop before value
  // and onStep.
  tween(scope, 1).onStart([&] { scope.end(); }).value(0, 1, [&](double) { calls++; }).onStep([&] { calls++; });
  pass(100);
  EXPECT_EQ(calls, 0);
}

TEST_F(NodeTest, TweensTakeOverAndStopTheNumbersOfAnyOwner) {
  auto offset = make<float>(0.f);
  // Both tweens aim at one float, so the second alone moves it: half of the way from 0 to 8 is 4.
  // offset, the owner, is the handle to stop it by.
  tween(scope, offset, 1).to(*offset, -100);
  tween(scope, offset, 1).to(*offset, 8).ease(ease::linear);
  pass(500);
  engine.tweens.stop(offset);
  pass(500);
  EXPECT_EQ(*offset, 4);
}
