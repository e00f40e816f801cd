/*
 * Drives buttons, radios, sliders, bars and text fields through simulated touches, keys and typed
 * text, and checks their values, looks and events. A test adds controls to the stage, passes a
 * frame so that sizes and skins are worked out, then touches them by coordinates. Events are
 * logged as node name plus type in the order they arrive, so missing and surplus ones both show.
 * The input tests share one field that is focused by a tap or directly.
 */
#include "device/Window.h"
#include "display/DisplayTest.h"
#include "display/Quad.h"
#include "widget/CheckBox.h"
#include "widget/ProgressBar.h"
#include "widget/Radio.h"
#include "widget/Slider.h"
#include "widget/TextArea.h"
#include "widget/TextInput.h"

using testing::ElementsAre;

struct ControlTest : DisplayTest {
  Stage& stage = *engine.stage;
  std::vector<std::string> log;
  // The name is read when the event arrives; an unnamed node logs the bare type. The handler keeps
  // a reference, so the node has to live as long as it can send events.
  void watch(Node& node, std::initializer_list<const char*> types) {
    for (const char* type : types)
      node.on(type, scope, [this, &node](Event& event) { log.push_back(node.name + event.type); });
  }
  // The picture is 20 by 20, so a tap at x + 10 and y 10 hits its middle.
  template <class T>
  Ref<T> icon(const std::string& name, double x) {
    auto made = stage.add(make<T>());
    made->icon->set(Skins::up, make<Quad>(20, 20));
    made->name = name;
    made->x = x;
    return made;
  }
};

TEST_F(ControlTest, AButtonIsTappedWhereItWasPressed) {
  auto button = stage.add(make<ButtonWidget>());
  auto up = make<Quad>(100, 40), down = make<Quad>(100, 40);
  button->skin->set(Skins::up, up);
  button->skin->set(Skins::down, down);
  watch(*button, {Event::triggered});
  pass(33);
  EXPECT_EQ(button->width(), 100);
  engine.touch(1, TouchPhase::began, {10, 10});
  pass(33);
  EXPECT_TRUE(down->visible && !up->visible);
  // The finger is below the button, which is 40 high: it looks released although the touch goes
  // on.
  engine.touch(1, TouchPhase::moved, {10, 90});
  pass(33);
  EXPECT_TRUE(up->visible && !down->visible);
  engine.touch(1, TouchPhase::moved, {10, 10});
  // Coming back before letting go does not make it a tap again. The single "triggered" in the log
  // comes from the tap that follows, as the disabled button stays silent.
  engine.touch(1, TouchPhase::ended, {10, 10});
  EXPECT_TRUE(log.empty()) << "it was left meanwhile";
  tap({10, 10});
  button->isEnabled = false;
  tap({10, 10});
  EXPECT_THAT(log, ElementsAre("triggered"));
}

TEST_F(ControlTest, OneOfSeveralRadiosIsOnAndAnyMayLeave) {
  auto a = icon<Radio>("a", 0), b = icon<Radio>("b", 30), c = icon<Radio>("c", 60);
  auto box = icon<CheckBox>("box", 90);
  for (auto& button : std::initializer_list<Ref<ButtonWidget>>{a, b, c, box}) watch(*button, {Event::change});
  tap({10, 10});
  tap({40, 10});
  tap({40, 10});
  // Choosing b switches a off first and then b on. Tapping b again changes nothing, since a radio
  // is not switched off by its own tap.
  EXPECT_THAT(log, ElementsAre("achange", "achange", "bchange"));
  // Outside the group, c can be on together with b and does not switch it off.
  c->isGrouped = false;
  c->setSelected(true);
  EXPECT_TRUE(b->isSelected() && c->isSelected() && !a->isSelected());
  tap({100, 10});
  EXPECT_TRUE(box->isSelected());
  tap({100, 10});
  EXPECT_FALSE(box->isSelected());
}

TEST_F(ControlTest, ASliderFollowsTheFingerInSteps) {
  auto slider = stage.add(make<Slider>());
  slider->track->set(Skins::up, make<Quad>(120, 10));
  slider->thumb->set(Skins::up, make<Quad>(20, 20));
  EXPECT_EQ(slider->value(), 50);
  watch(*slider, {Event::change, Slider::dragStart, Slider::dragEnd});
  pass(33);
  // The thumb has 120 - 20 = 100 to travel for values 0 to 100, so one unit of distance is one of
  // value. Moving from 55 to 75.4 adds 20.4 to 50, and the result snaps to 70.
  engine.touch(1, TouchPhase::began, {55, 10});
  engine.touch(1, TouchPhase::moved, {75.4, 10});
  EXPECT_EQ(slider->value(), 70);
  engine.touch(1, TouchPhase::moved, {500, 10});
  // The value already stands at its maximum, so this move sends no further change.
  engine.touch(1, TouchPhase::moved, {600, 10});
  engine.touch(1, TouchPhase::ended, {600, 10});
  EXPECT_EQ(slider->value(), 100);
  EXPECT_THAT(log, ElementsAre("dragStart", "change", "change", "dragEnd"));
  tap({5, 10});
  EXPECT_EQ(slider->value(), 90) << "a page towards the finger";
  slider->maximum = 60;
  // Lowering the maximum pulls the value down with it.
  EXPECT_EQ(slider->value(), 60);
}

TEST_F(ControlTest, ABarIsFilledToItsShare) {
  auto bar = stage.add(make<ProgressBar>());
  bar->background->set(Skins::up, make<Quad>(100, 10));
  bar->fill->set(Skins::up, make<Quad>(100, 10));
  pass(33);
  EXPECT_EQ(bar->fill->clip->width, 30);
  bar->maximum = 0;  // a range without room
  pass(33);
  // An empty range must give an empty bar and not a division by zero; the width of the bar itself
  // stays.
  EXPECT_EQ(bar->fill->clip->width, 0);
  EXPECT_EQ(bar->width(), 100);
}

struct InputTest : ControlTest {
  Ref<TextInput> input = stage.add(make<TextInput>());
  InputTest() {
    input->setWidth(200);
    input->setHeight(40);
    watch(*input, {Event::change, Event::focusIn, Event::focusOut});
  }
  // Returns the text as drawn, after a frame has passed. It can differ from text() by the prompt,
  // by password dots or by what is still being composed.
  std::string shown() {
    pass(33);
    auto field = Container::search(input, [](Node& node) { return dynamic_cast<TextField*>(&node); });
    return static_cast<TextField&>(*field).text;
  }
};

TEST_F(InputTest, TypingGoesToTheFieldThatWasTapped) {
  input->prompt = "name";
  input->maxChars = 5;
  engine.type("nobody listens");
  EXPECT_EQ(shown(), "name");
  tap({50, 20});
  engine.type("教练");
  engine.type("👍👍");  // two units each
  // Five units are allowed: two are taken by the first characters and two by one emoji. The last
  // free unit could hold just half of the second emoji, so it is left out whole.
  EXPECT_EQ(input->text(), "教练👍") << "half a character is none";
  engine.key(Key::left);
  engine.key(Key::backspace);
  engine.type("A");
  // The cursor went before the emoji, so backspace removed 练 and the A took its place.
  EXPECT_EQ(input->text(), "教A👍");
  input->displayAsPassword = true;
  // One dot for each visible character, three, although the text has four units.
  EXPECT_EQ(shown(), "•••");
  input->send(Event::composing, "mi");
  EXPECT_EQ(shown(), "•••") << "what is composed is no part of a password";
  tap({50, 300});
  engine.type("x");
  EXPECT_EQ(input->text(), "教A👍");
  // The four changes are the two typed texts, the backspace and the A. Moving the cursor sends
  // none.
  EXPECT_THAT(log, ElementsAre("focusIn", "change", "change", "change", "change", "focusOut"));
}

TEST_F(InputTest, WhatIsComposedIsTakenWhenTheFieldIsLeft) {
  input->maxChars = 6;
  input->setFocus();
  engine.type("方");
  input->send(Event::composing, "wei");
  EXPECT_EQ(shown(), "方wei");
  // A tap inside the field keeps the composition open; the tap outside, below, takes it into the
  // text.
  tap({50, 20});  // at its end
  EXPECT_EQ(shown(), "方wei");
  tap({50, 300});
  EXPECT_EQ(input->text(), "方wei");

  input->setFocus();
  input->send(Event::composing, "!");
  // Losing the window's focus also takes over what is being composed.
  engine.input.send("deactivate");
  EXPECT_EQ(input->text(), "方wei!");

  input->send(Event::composing, "fang wei");
  shown();
  input->send(Event::composing, "");
  // The picture still shows the long composition that has just been withdrawn, so the tap falls on
  // characters which no longer exist. The cursor must stay within the real text.
  tap({90, 20});  // before the next picture
  EXPECT_EQ(shown(), "方wei!");
}

TEST_F(InputTest, WhatIsPastedBecomesOneLineOfText) {
  input->setFocus();
  engine.type("one\ttwo\r\nthree\x01");
  // Each control character becomes one space, so the line break of two characters leaves two.
  EXPECT_EQ(input->text(), "one two  three ");
}

TEST_F(InputTest, WhatIsTypedTakesThePlaceOfASelectedText) {
  input->maxChars = 3;
  input->setFocus();
  engine.type("abc");
  engine.key(Key::selectAll);
  engine.input.send("deactivate");  // he copies it elsewhere
  // The field is full, but the selection has survived the deactivation and its three characters
  // make room first.
  engine.type("新");
  EXPECT_EQ(input->text(), "新");
  engine.key(Key::selectAll);
  engine.key(Key::erase);
  EXPECT_EQ(input->text(), "");
}

TEST_F(InputTest, AFieldThatGoesWithItsScreenGivesUpTheFocus) {
  auto screen = stage.add(make<Container>());
  screen->add(input);
  input->setFocus();
  screen->dispose();
  EXPECT_FALSE(stage.focus());
  // The focus is given up while the field can still send its event.
  EXPECT_THAT(log, ElementsAre("focusIn", "focusOut"));
}

TEST_F(InputTest, TheHandlerOfAChangeMayReplaceTheText) {
  input->on(Event::change, scope, [&](Event&) {
    // Runs in the middle of typing. The cursor must fit the shorter text afterwards, or the next
    // character and the backspace would go to a wrong place.
    if (input->text().size() > 3) input->setText("abc");
  });
  input->setFocus();
  engine.type("abcdef");
  EXPECT_EQ(input->text(), "abc");
  engine.type("d");
  engine.key(Key::backspace);
  EXPECT_EQ(input->text(), "ab");
}

TEST_F(InputTest, WhatCantBeEditedTakesNoText) {
  input->isEditable = false;
  tap({50, 20});
  engine.type("a");
  EXPECT_EQ(input->text(), "");
  input->isEditable = true;
  input->setFocus();
  input->dispose();
  EXPECT_FALSE(stage.focus());
  // Typing without a focused field must simply have no effect.
  engine.type("a");
}

TEST_F(InputTest, ALongTextMayTakeSeveralLines) {
  input->setHeight(80);
  input->wrap = true;
  input->format.size = 20;
  tap({50, 20});
  engine.type("十个字一行写不下也不要紧");  // nine fit into a line
  pass(33);
  // The tap hits the start of the second line, which is behind the ninth character, and the A goes
  // in there.
  tap({3, 40});
  engine.type("A");
  EXPECT_EQ(input->text(), "十个字一行写不下也A不要紧");
}

TEST_F(ControlTest, ATextAreaGrowsAndStaysWhereItWasScrolled) {
  auto area = stage.add(make<TextArea>(200, 100));
  area->format.size = 20;  // lines of 25
  for (int i = 0; i < 10; i++) area->appendText("<font color='#FF0000'>line</font>");
  pass(33);
  // Ten lines of 25 make 250, of which the area shows 100.
  EXPECT_EQ(area->maxVerticalScrollPosition(), 150);
  area->scrollToPosition(0, area->maxVerticalScrollPosition(), 0.5);
  // Twenty frames of 33 make 660 milliseconds, enough for the scrolling of half a second to
  // finish.
  for (int i = 0; i < 20; i++) pass(33);
  EXPECT_EQ(area->verticalScrollPosition(), 150);
  area->appendText("more");
  pass(33);
  // The eleventh line raises the maximum to 175, but the position stays where it was.
  EXPECT_EQ(area->verticalScrollPosition(), 150);
  area->clear();
  pass(33);
  EXPECT_EQ(area->verticalScrollPosition(), 0);
  EXPECT_EQ(area->text(), "");
}
