/*
 * Builds single components from generated layouts and checks how named parts and JSON properties
 * end up in them. build() writes a pack with one component and one sprite that holds it under the
 * name "it", and the tests then read the component or touch it. Defaults are checked by leaving a
 * part or a property out.
 */
#include "components/BlueButton.h"
#include "components/Components.h"
#include "layout/LayoutTest.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct ComponentsTest : LayoutTest {
  // The parts of one component, each a picture of 20 × 20 but for texts, and one instance of it on a sprite.
  template <class T>
  Ref<T> build(const std::string& record, const std::vector<std::string>& parts,
               const std::string& properties = "null") {
    std::string children;
    for (const std::string& part : parts) {
      // These two parts become texts at 12, 6 and the others pictures at 3, 3, which is where the
      // positions expected below come from.
      bool text = part == "_labelTextField" || part == "_textFormat";
      children += (children.empty() ? "" : ",") + (text ? R"(["tf","text",12,6,1,1,0,0,1,")" + part +
                                                              R"(",90,20,"黑体",255,24,"left",false,true,"文字"])"
                                                        : R"(["img_a","img",3,3,1,1,0,0,1,")" + part + R"("])");
    }
    auto pack = load({{"img_a", 20, 20}}, R"({"img":{"img_a":[0,0]},"comp":{")" + record + "\":[" + children +
                                              R"(]},"spr":{"spr_ui":[[")" + record + R"(","comp",5,5,1,1,0,0,1,"it",)" +
                                              properties + "]]}}");
    // The component lies at 5, 5 and a picture in it at 3, 3, so the picture covers 8 to 28 on the
    // stage and a touch at 10, 10 hits it.
    return show(pack->createSprite("spr_ui"))->child<T>("it");
  }
  const std::vector<std::string> skins{"_defaultSkin",         "_downSkin",         "_disabledSkin",
                                       "_defaultSelectedSkin", "_downSelectedSkin", "_disabledSelectedSkin"};
};

TEST_F(ComponentsTest, AreBuiltFromTheirPartsAndProperties) {
  auto labelled = skins;
  labelled.push_back("_labelTextField");
  auto check = build<CheckBox>("comp_checkbox_small", labelled, R"({"isSelected":true})");
  EXPECT_TRUE(check->isSelected());
  EXPECT_EQ(check->label->text, "文字");
  // The record has 255 before 24 and false before true; TextFormat takes both pairs the other way
  // round.
  EXPECT_EQ(check->label->format, (TextFormat{"黑体", 24, 255, true}));
  tap({10, 10});
  EXPECT_FALSE(check->isSelected());
  EXPECT_EQ(build<Radio>("comp_tab_radio", skins)->label->text, "");

  EXPECT_EQ(build<Slider>("comp_widget_slider", {"track", "thumb"})->value(), 50);
  EXPECT_EQ(build<Slider>("comp_widget_slider", {"track", "thumb"}, R"({"value":80})")->value(), 80);
  auto bar = build<ProgressBar>("comp_widget_progressbar", {"_backgroundSkin", "_fillSkin"}, R"({"maximum":9})");
  // The new maximum leaves the value at its default of 0.3.
  EXPECT_EQ(bar->value, 0.3);
  EXPECT_EQ(bar->maximum, 9);

  auto input = build<TextInput>("comp_widget_input", {"_textFormat"}, R"({"maxChars":4})");
  EXPECT_EQ(input->prompt, "文字");
  EXPECT_EQ(input->left, 12);
  EXPECT_EQ(input->top, 6);
  EXPECT_EQ(input->maxChars, 4);

  EXPECT_EQ(build<Container>("comp_other", {"part"})->count(), 1);
  EXPECT_THAT(errors(), IsEmpty());
}

TEST_F(ComponentsTest, AMissingPartIsToldAndTheRestWorks) {
  std::vector<std::string> told;
  onError([&](const ErrorReport& report) { told.push_back(report.message); });
  EXPECT_TRUE(build<Slider>("comp_widget_slider", {"track"}));
  // The handler writes to a local of this test, so it has to go before the test ends.
  onError(nullptr);
  EXPECT_THAT(told, ElementsAre(HasSubstr("thumb")));
}

TEST_F(ComponentsTest, ABlueButtonIsTappedHoweverLongItIsPressed) {
  hear({Event::triggered});
  auto button = build<BlueButton>("comp_blue_button", {"_upSkin", "_labelTextField"});
  press({10, 10});
  EXPECT_EQ(button->content()->scaleX, 0.9);
  frame(5000);
  lift({10, 10});
  EXPECT_THAT(takeHeard(), ElementsAre("triggered"));
  // Unlike a plain Button, it gives no triggered once the finger has been away, even if it comes
  // back before lifting.
  press({10, 10});
  drag({500, 10});
  drag({10, 10});
  lift({10, 10});
  button->setEnabled(false);
  tap({10, 10});
  EXPECT_THAT(takeHeard(), IsEmpty());
}

TEST_F(ComponentsTest, APlayersPhotoTakesThePlaceOfTheOldOne) {
  auto button = build<PlayerInfoButton>("comp_player_info_blue_button", {"_upSkin", "_photo", "_red"});
  auto photo = make<Image>();
  button->setPhoto(photo);
  // Setting the same photo twice must neither lose nor double it. It takes over the 3 of the old
  // _photo, but stands last in the content.
  button->setPhoto(photo);
  EXPECT_EQ(photo->x, 3);
  EXPECT_EQ(button->content()->children().back(), photo);
  EXPECT_EQ(button->content()->count(), 3);
}
