/*
 * Plays a clip, a running text and a counting number one frame() at a time and checks what is left
 * on the stage. The card is built from a small JSON layout, and its parts can be fetched and
 * filled before the frame that shows them. The number of frame() calls in each loop is therefore
 * part of what is tested.
 */
#include "components/TextAnimation.h"
#include "layout/LayoutTest.h"

using testing::ElementsAre;

struct ClipTest : LayoutTest {};

// A card turns over: its back narrows until frame 2, then its face widens, with a text, a button and a spinning star.
const char* cardFlip = R"({
  "img": {"img_back": [0, 0], "img_face": [0, 0], "img_star": [5, 5]},
  "btn": {"btn_take": [["img_star", "img", 0, 0, 1, 1, 0, 0, 1, ""]]},
  "mc": {"mc_star": {"objCount": {"img_star": ["img", 1]}, "labels": [], "loop": true,
                     "frames": [[["img_star", "img", 0, 0, 1, 1, 0, 0, 1, ""]],
                                [["img_star", "img", 9, 0, 1, 1, 0, 0, 1, ""]], 0]},
         "mc_card": {"objCount": {"img_back": ["img", 1], "spr_face": ["spr", 1], "img_star": ["img", 3]},
                     "labels": [["back", 0, 1], ["face", 2, 4]], "loop": false,
                     "frames": [[["img_back", "img", 0, 0, 1, 1, 0, 0, 1, "back"]],
                                [["img_back", "img", 50, 0, 0.5, 1, 0, 0, 1, "back"]],
                                [["spr_face", "spr", 50, 0, 0.5, 1, 0, 0, 1, "face"]],
                                [["spr_face", "spr", 0, 0, 1, 1, 0, 0, 1, "face"]], 0]}},
  "spr": {"spr_face": [["img_face", "img", 0, 0, 1, 1, 0, 0, 1, ""],
                       ["tf", "text", 0, 0, 1, 1, 0, 0, 1, "nameTf", 80, 20, "黑体", 0, 18, "center", false, false, ""],
                       ["btn_take", "btn", 40, 100, 1, 1, 0, 0, 1, "btnTake"],
                       ["mc_star", "mc", 0, 0, 1, 1, 0, 0, 1, "star"]]}})";

// The clip stands on frame 0 at once. The first frame() narrows the back to 0.5, the second brings
// the face, the third and fourth take the star from its frame 0 to 2, and by the fifth the card
// has ended, as it doesn't loop.
TEST_F(ClipTest, ACardFlips) {
  auto pack = load({{"img_back", 100, 140}, {"img_face", 100, 140}, {"img_star", 10, 10}}, cardFlip);
  auto card = show(pack->createClip("mc_card"));
  hear({Event::triggered});
  int ends = 0;
  card->completeFunction = [&] { ends++; };
  EXPECT_TRUE(card->findChild<Image>("back"));
  EXPECT_FALSE(card->findChild<Container>("face"));

  // Code fills the face while nobody sees it.
  auto face = std::dynamic_pointer_cast<Container>(card->instances("spr_face").at(0));
  face->child<LayoutTextField>("nameTf")->text = "七号";
  face->child<Button>("btnTake")->setEnabled(false);
  frame();
  EXPECT_EQ(card->child<Image>("back")->scaleX, 0.5);
  frame();
  EXPECT_FALSE(card->findChild<Image>("back"));
  EXPECT_EQ(card->child<Container>("face"), face);
  EXPECT_EQ(face->child<LayoutTextField>("nameTf")->text, "七号");
  auto star = face->child<Clip>("star");
  EXPECT_EQ(star->currentFrame(), 0) << "it stood still while it was hidden";
  frame();
  frame();
  EXPECT_EQ(star->currentFrame(), 2);
  frame();
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(card->isPlaying());

  // btn_take lies at 40, 100 in a face that is now at 0, 0 in full size, so this hits it.
  tap({42, 102});
  EXPECT_THAT(takeHeard(), ElementsAre());
  face->child<Button>("btnTake")->setEnabled(true);
  tap({42, 102});
  EXPECT_THAT(takeHeard(), ElementsAre("triggered"));

  card->playFromFrame("back");
  EXPECT_TRUE(card->findChild<Image>("back"));
  EXPECT_EQ(card->instances("img_star").size(), 3) << "those that no frame shows are there too";
  card->stop();
  frame();
  EXPECT_EQ(card->currentFrame(), 0);
  EXPECT_THAT(errors(), ElementsAre());
}

TEST_F(ClipTest, ATextRunsThroughItsFieldOnlyWhenItDoesntFit) {
  auto field = show(make<LayoutTextField>(40, 20, "甲乙丙丁", TextFormat{.size = 20}));
  field->isAutoMove(true);
  for (int i = 0; i < 16; i++) frame();
  // 16 frames have moved two characters from the front to the end. Stopping leaves the text as it
  // is turned, and 96 is wide enough for all four, so the third run changes nothing.
  EXPECT_EQ(field->text, "丙丁甲乙");
  field->isAutoMove(false);
  for (int i = 0; i < 8; i++) frame();
  EXPECT_EQ(field->text, "丙丁甲乙");
  field->setWidth(96);
  field->isAutoMove(true);
  for (int i = 0; i < 8; i++) frame();
  EXPECT_EQ(field->text, "丙丁甲乙");
}

TEST_F(ClipTest, NumbersCountUpAndDown) {
  auto field = show(make<LayoutTextField>(100, 20, "+0"));
  TextAnimation::start("gold", *field, 100, "+");
  // The name is taken while the first count runs, so this target of 7 is ignored and the text goes
  // on to +100.
  TextAnimation::start("gold", *field, 7);
  frame();
  EXPECT_EQ(field->text, "+6");
  for (int i = 1; i < 65; i++) frame();
  EXPECT_EQ(field->text, "+100");
  // From 100 to 5 is 95, no multiple of 30, so the count has to end on the target and not on a
  // step.
  TextAnimation::start("gold", *field, 5, "+", 30);  // steps past it
  for (int i = 0; i < 5; i++) frame();
  EXPECT_EQ(field->text, "+5");
  EXPECT_FALSE(the<WorldFrame>().hasEnterFrame("gold"));
  TextAnimation::start("gold", *field, 1000);
  // Gone in the middle of its count, the field must take its frame call with it.
  field->removeFromParent(true);
  field = nullptr;
  frame();
  EXPECT_FALSE(the<WorldFrame>().hasEnterFrame("gold"));
}
