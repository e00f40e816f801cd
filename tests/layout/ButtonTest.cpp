/*
 * Drives buttons and tap or hold listeners with made-up touches and compares the events that reach
 * the stage, in order. The fixture listens for its five event types from the start; a test then
 * touches, lets time pass with frame() and asks takeHeard() or pass() for what has come since.
 * Both clear the log, so a check covers only its own stretch.
 */
#include "layout/ButtonIndex.h"
#include "layout/GlowButton.h"
#include "layout/HoldGestures.h"
#include "layout/LayoutTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct ButtonTest : LayoutTest {
  ButtonTest() { hear({"mouseDown", "mouseMove", "mouseUp", "triggered", "HOLD_PRESSED"}); }
  static Ref<Container> skin(double width = 100, double height = 100) {
    auto skin = make<Container>();
    skin->add(make<Image>(Texture::blank(width, height)));
    return skin;
  }
  std::vector<std::string> pass(double ms) {
    frame(ms);
    return takeHeard();
  }
};

// The button lies above the sprite, so hiding it sends the same touch to the sprite's Triggered.
// Their limits differ: 799 ms is still a tap on the sprite and 800 isn't, while the button stops
// at 450. The way counts too: with 100 sideways, 50.9 down still taps and 51 doesn't.
TEST_F(ButtonTest, ATapIsShortAndEndsNearItsStart) {
  Triggered::on(*show(skin()));
  auto button = show(make<Button>(skin()));
  struct {
    bool onButton;
    Point to;
    double ms;
    bool cancelled, taps;
  } cases[] = {
      {false, {0, 0}, 799, false, true},    {false, {0, 0}, 800, false, false},
      {false, {100, 50}, 0, false, true},  // outside by then
      {false, {100, 50.9}, 0, false, true}, {false, {100, 51}, 0, false, false},
      {true, {0, 0}, 449, false, true},     {true, {0, 0}, 450, false, false},
      {false, {0, 0}, 0, true, false},
  };
  for (auto& touch : cases) {
    button->visible = touch.onButton;
    takeHeard();
    press({10, 10});
    frame(touch.ms);
    lift(Point{10, 10} + touch.to, 1, touch.cancelled);
    auto expected = std::vector<std::string>{"mouseDown", "mouseUp"};
    if (touch.taps) expected.push_back("triggered");
    EXPECT_EQ(takeHeard(), expected) << touch.to.x << ", " << touch.to.y << " in " << touch.ms << " ms";
  }
}

TEST_F(ButtonTest, APressedButtonShrinksUntilTheFingerLeavesIt) {
  auto button = show(make<Button>(skin()));
  press({50, 50});
  press({60, 60}, 2);  // of no account
  // Scaled to 0.9 a content of 100 is 90 wide, and centring it leaves (100 - 90) / 2 = 5 on each
  // side. The button's own width isn't touched by this.
  EXPECT_NEAR(button->content()->x, 5, 1e-9);
  EXPECT_EQ(button->content()->scaleX, 0.9);
  EXPECT_EQ(button->width(), 100);
  drag({120, 50});
  drag({130, 50});
  EXPECT_EQ(button->content()->scaleX, 1);
  drag({50, 50});
  lift({50, 50});
  // Three drags give one mouseMove, the second finger gives no mouseDown, and a finger that comes
  // back before it lifts still taps.
  EXPECT_THAT(takeHeard(), ElementsAre("mouseDown", "mouseMove", "mouseUp", "triggered"));
}

TEST_F(ButtonTest, AHoldEndsWithItsTouchAndWithItsButton) {
  auto button = show(make<Button>(skin()));
  button->tap.holdPressTime = 80;
  // Leaves the finger down, so that each part below can end the hold in its own way. The first
  // HOLD_PRESSED comes after 200 ms, the next after holdPressTime, here 80.
  auto hold = [&] {
    press({50, 50});
    takeHeard();
    EXPECT_THAT(pass(199), IsEmpty());
    EXPECT_THAT(pass(1), ElementsAre("HOLD_PRESSED"));
    EXPECT_THAT(pass(80), ElementsAre("HOLD_PRESSED"));
  };
  hold();
  lift({50, 50});
  takeHeard();
  EXPECT_THAT(pass(500), IsEmpty());

  hold();
  button->setEnabled(false);
  EXPECT_THAT(pass(500), IsEmpty());
  lift({50, 50});
  EXPECT_THAT(takeHeard(), IsEmpty());
  EXPECT_EQ(button->content()->scaleX, 1) << "it looks pressed no longer";
  button->setEnabled(true);

  hold();
  button->removeFromParent();
  EXPECT_THAT(pass(500), IsEmpty());
  lift({50, 50});
  EXPECT_EQ(button->content()->scaleX, 1);
  show(button);

  hold();
  button->dispose();
  // Drops the test's own reference too, so that the time and the lifted finger meet a button that
  // nothing here keeps alive.
  button = nullptr;
  EXPECT_THAT(pass(500), IsEmpty());
  lift({50, 50});
  EXPECT_THAT(takeHeard(), IsEmpty());
}

TEST_F(ButtonTest, WhatATapClosesMayBeItself) {
  auto panel = show(make<Container>());
  auto icon = panel->add(skin());
  Triggered::on(*icon);
  EXPECT_EQ(&Triggered::on(*icon), &Triggered::on(*icon));
  for (const char* when : {"mouseDown", "mouseUp", "triggered"}) {
    auto screen = panel->add(make<Container>());
    auto button = screen->add(make<Button>(skin()));
    // A raw pointer, since a Ref captured here could let the screen be kept alive by its own
    // listener.
    screen->on(when, screen->scope(), [screen = screen.get()](Event&) { screen->dispose(); });
    // From here on the test holds neither, so the screen and its button are disposed in the middle
    // of the button's own event.
    screen = nullptr;
    button = nullptr;
    tap({50, 50});
  }
  EXPECT_EQ(panel->count(), 1);
  icon->dispose();
  Triggered::on(*icon).maxDistance = 10;  // too late, but harmless
}

TEST_F(ButtonTest, DisabledItIsGreyOrShowsAnotherSkinUnderItsLabel) {
  auto button = show(make<Button>(skin(), "好"));
  button->setEnabled(false);
  EXPECT_TRUE(button->skin()->filter);
  tap({50, 50});
  EXPECT_THAT(takeHeard(), IsEmpty());
  button->setEnabled(true);
  EXPECT_FALSE(button->skin()->filter);

  auto grey = skin(40, 40);
  button->setDisabledSkin(grey);
  button->setEnabled(false);
  EXPECT_THAT(button->content()->children(), ElementsAre(grey, button->textField()));
  EXPECT_EQ(button->width(), 40);
  button->setEnabled(true);
  EXPECT_THAT(button->content()->children(), ElementsAre(button->skin(), button->textField()));

  button->setEnabled(false);
  auto next = skin(60, 60);
  button->setSkin(next);
  // A skin set while the button is disabled waits: grey stays until it is enabled. The label is no
  // longer among the children after setSkin.
  EXPECT_THAT(button->content()->children(), ElementsAre(grey));
  button->setEnabled(true);
  EXPECT_THAT(button->content()->children(), ElementsAre(next));
}

TEST_F(ButtonTest, CoolsDownToZero) {
  auto button = show(make<Button>(skin()));
  button->setCoolTime(3);
  // The remaining seconds stand in the last child of the content, which stays there with an empty
  // text when the time is up.
  auto shown = [&] { return std::dynamic_pointer_cast<TextField>(button->content()->children().back())->text; };
  for (const char* text : {"3", "2", "1"}) {
    EXPECT_EQ(shown(), text);
    EXPECT_FALSE(button->enabled());
    frame(1000);
  }
  EXPECT_EQ(shown(), "");
  EXPECT_TRUE(button->enabled());
}

TEST_F(ButtonTest, ASpriteOfALayoutBecomesAButtonInItsPlace) {
  auto map = show(make<Container>());
  for (const char* name : {"a", "stadium", "b"}) map->add(skin())->name = name;
  auto stadium = map->child<Container>("stadium");
  stadium->place(300, 40);
  auto button = make<GlowButton>(stadium);
  button->replaceSkinOnStage();
  EXPECT_EQ(map->at(1), button);
  EXPECT_EQ(button->name, "stadium");
  EXPECT_EQ(button->boundsOnStage(), (Rect{300, 40, 100, 100}));
  press({350, 90});
  EXPECT_TRUE(stadium->filter);
  lift({350, 90});
  EXPECT_FALSE(stadium->filter || button->content()->filter);
  EXPECT_THAT(takeHeard(), ElementsAre("mouseDown", "mouseUp", "triggered"));
}

TEST_F(ButtonTest, HoldsRepeatAndMayTakeTheirOwnerAlong) {
  auto icon = show(skin());
  int held = 0, ended = 0;
  std::unique_ptr<HoldGestures> hold;
  hold = std::make_unique<HoldGestures>(
      *icon, [&] { held++; },
      [&] {
        ended++;
        // The callback destroys the object that is calling it. Counting comes first, as the lambda
        // and its captures may go with it.
        hold = nullptr;
      });
  press({10, 10});
  frame(450);
  lift({10, 10});
  EXPECT_EQ(held + ended, 0);
  press({10, 10});
  frame(500);
  drag({900, 700});
  frame(100);
  lift({900, 700});
  // Once after 500 ms and again 100 ms later, though the finger has left the icon by then.
  EXPECT_EQ(held, 2);
  EXPECT_EQ(ended, 1);

  hold = std::make_unique<HoldGestures>(*icon, [&] {
    held++;
    hold = nullptr;
  });
  press({10, 10});
  frame(500);
  frame(500);
  EXPECT_EQ(held, 3);
}
