/*
 * Lays out text fields and plays a clip, and compares the lines, sizes and children that come out.
 * The expected widths are plain sums: at size 20 a Chinese letter takes 20 and a Latin letter or a
 * space 10. Changes of wrap, grow and shrink show in the next reading of a field, so one field
 * serves several cases.
 */
#include "base/Text.h"
#include "display/Clip.h"
#include "display/DisplayTest.h"
#include "display/Quad.h"
#include "display/TextField.h"

using testing::ElementsAre;

// Without a font every Chinese letter is as wide as its size, every other half as wide.
struct TextTest : DisplayTest {
  std::vector<std::string> linesOf(const TextField& field) {
    std::vector<std::string> lines;
    for (const auto& line : field.layout().lines) {
      std::string text;
      for (size_t i = 0; i < line.count; i++) text::append(text, field.layout().letters[line.first + i].letter);
      lines.push_back(text);
    }
    return lines;
  }
};

TEST_F(TextTest, ChineseBreaksAnywhereButNotBeforeAStop) {
  // Five letters fill 100, but the stop may not begin a line, so 五 goes down with it. "hello
  // world" needs 110 and breaks after the space, which stays on the upper line.
  TextField field(100, 200, "一二三四五，六七 hello world", {.size = 20});
  EXPECT_THAT(linesOf(field), ElementsAre("一二三四", "五，六七 ", "hello ", "world"));
  field.wrap = false;
  EXPECT_EQ(field.lineCount(), 1);
}

TEST_F(TextTest, MarkupStylesAndOddTextStays) {
  // What is no known tag or entity stays as text. Letter 1 is b, letter 2 the bracket made from
  // the first entity, already back at size 20.
  TextField field(1000, 50, "a<font color='#FF0000' size=\"40\">b</font>&lt;c&gt;<BR/>1 < 2 & &bad; <x>", {.size = 20});
  field.markup = true;
  EXPECT_THAT(linesOf(field), ElementsAre("ab<c>", "1 < 2 & &bad; <x>"));
  EXPECT_EQ(field.layout().letters[1].format.color, 0xFF0000);
  EXPECT_EQ(field.layout().letters[1].format.size, 40);
  EXPECT_EQ(field.layout().letters[2].format.size, 20);
}

TEST_F(TextTest, FieldsFollowTheirTextOrTheOtherWayRound) {
  TextField field(100, 10, "一二三四五六", {.size = 20});
  field.grow = TextField::Grow::down;
  EXPECT_EQ(field.height(), 50);
  field.grow = TextField::Grow::both;
  EXPECT_EQ(field.width(), 120);
  field.grow = TextField::Grow::none;
  field.shrink = true;
  field.wrap = false;
  EXPECT_LE(field.textWidth(), 100);
  EXPECT_LE(field.textHeight(), 10);
}

TEST_F(TextTest, AClipsChildrenKeepWhatCodeDidToThem) {
  auto card = make<Container>(), shadow = make<Container>();
  auto both = make<std::vector<Clip::Placement>>(std::vector<Clip::Placement>{{shadow, "shadow"}, {card, "card", 10}});
  auto one = make<std::vector<Clip::Placement>>(std::vector<Clip::Placement>{{card, "card", 30}});
  auto clip = make<Clip>(std::vector<Clip::Frame>{both, both, one, one}, std::vector<Clip::Label>{{"end", 2, 3}},
                         Clip::Instances{{"spr_card", {card}}, {"spr_shadow", {shadow}}});
  int ended = 0;
  // Called at each end of the timeline: when the loop wraps from frame 3 to 0, and when the clip
  // stops on 3 without loop, hence 2.
  clip->completeFunction = [&] { ended++; };
  // The quad is put in by hand; card must stay the same object when the frames move it from 10 to
  // 30, or its child would be lost.
  clip->findChild<Container>("card")->add(make<Quad>(5, 5));
  clip->update();
  clip->update();
  EXPECT_FALSE(clip->findChild("shadow"));
  EXPECT_EQ(card->x, 30);
  EXPECT_EQ(card->count(), 1u);
  clip->update();
  clip->update();
  EXPECT_EQ(clip->currentFrame(), 0) << "and from the start";
  EXPECT_TRUE(clip->findChild("shadow"));
  clip->loop = false;
  clip->playFromFrame("end");
  clip->update();
  clip->update();
  EXPECT_EQ(clip->currentFrame(), 3);
  EXPECT_FALSE(clip->isPlaying());
  EXPECT_EQ(ended, 2);
  clip->dispose();
  EXPECT_TRUE(shadow->disposed()) << "though it was not on show";
}

TEST_F(TextTest, ASizeThatIsNoNumberIsIgnored) {
  TextField field(1000, 50, "<font size='x'>一</font>二", {.size = 20});
  field.markup = true;
  EXPECT_EQ(field.textWidth(), 40);
}
