/*
 * Builds sprites, images and clips from small JSON layouts and checks their places, sizes, texts
 * and filters against the records. The later tests turn to pictures that are still loading and to
 * records that are missing or broken, where a caller mostly still gets something to show and
 * errors() names what was not found.
 */
#include "layout/LayoutTest.h"

using testing::ElementsAre;
using testing::HasSubstr;

struct LayoutPackTest : LayoutTest {};

TEST_F(LayoutPackTest, ChildrenLieAsTheirRecordsSay) {
  auto pack = load({{"img_a", 10, 20}, {"img_box", 30, 30}}, R"({
    "img": {"img_a": [5, 10]}, "s9": {"img_box": [10, 10, 10, 10]}, "shapeImg": {"img_a": 1},
    "btn": {"btn_ok": [["img_a", "img", 0, 0, 1, 1, 0, 0, 1, ""],
                       ["tf", "text", 0, 0, 1, 1, 0, 0, 1, "", 50, 20, "黑体", 0, 22, "center", false, true, "OK"]]},
    "spr": {"spr_inner": [["img_a", "img", 1, 2, 1, 1, 0, 0, 1, ""]],
            "spr_ui": [["img_a", "img", 3, 4, 2, 3, 30, 30, 0.5, "photo"],
                       ["img_box", "s9", 0, 0, 5, 5, 0, 0, 1, "", 200, 100],
                       ["img_a", "shapeImg", 0, 0, 5, 5, 0, 0, 1, "tiles", 40, 40],
                       ["btn_ok", "btn", 0, 0, 1, 1, 0, 0, 1, "btnOk"],
                       ["spr_inner", "spr", 0, 0, 1, 1, 0, 0, 1, "inner"],
                       ["tf", "text", 0, 0, 1, 1, 0, 0, 1, "title", 90, 30, "黑体", 255, 18, "right", true, false, "A"]]}})");
  auto ui = pack->createSprite("spr_ui");
  EXPECT_EQ(ui->name, "spr_ui");
  auto photo = ui->child<Image>("photo");
  EXPECT_EQ(photo->exportName, "img_a");
  EXPECT_EQ(photo->pivotX, 5);
  // The 5, 10 given under "img" is the pivot, so it is this point and not the corner that lands on
  // the record's 3, 4, whatever the scale and skew.
  EXPECT_NEAR((photo->matrix() * Point{5, 10}).x, 3, 1e-9);
  EXPECT_NEAR(std::atan2(photo->matrix().b, photo->matrix().a), M_PI / 6, 1e-9) << "equal skews turn";
  // A child without a name of its own is found by the name of what it shows. Its width is the 200
  // near the end of the record, not that times the scale of 5.
  auto box = ui->child<NineSlice>("img_box");
  EXPECT_EQ(box->width(), 200);
  EXPECT_EQ(ui->child<TiledImage>("tiles")->width(), 40);
  EXPECT_EQ(ui->child<Button>("btnOk")->text(), "OK");
  EXPECT_EQ(ui->child<Container>("inner")->child<Image>("img_a")->y, 2);
  auto title = ui->child<LayoutTextField>("title");
  EXPECT_EQ(title->align, Align::end);
  EXPECT_EQ(title->format, (TextFormat{"黑体", 18, 255, false, true}));
  // The name fits but the type doesn't, and findChild then gives nothing.
  EXPECT_FALSE(ui->findChild<Button>("photo"));
  EXPECT_TRUE(pack->hasSprite("spr_ui") && !pack->hasSprite("img_a"));
  EXPECT_THAT(errors(), ElementsAre());
}

TEST_F(LayoutPackTest, FiltersAndClipsBelongToOneChild) {
  auto pack = load({{"img_a", 1, 1}}, R"({"spr": {"spr_a": [], "spr_ui": [
    ["spr_a", "spr", 0,0,1,1,0,0,1,"a",0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,
     {"redMultiplier": 0.5, "greenMultiplier": 1, "blueMultiplier": 1, "alphaMultiplier": 1, "redOffset": 7},
     {"x": 1, "y": 2, "width": 3, "height": 4}],
    ["img_a", "img", 0,0,1,1,0,0,1,"b"]]}})");
  auto ui = pack->createSprite("spr_ui");
  auto first = ui->child<Container>("a");
  EXPECT_EQ(first->clip, (Rect{1, 2, 3, 4}));
  EXPECT_EQ(first->filter->matrix[0], 0.5);
  // The first five numbers make the new red, four factors and then the offset, so redOffset stands
  // at 4.
  EXPECT_EQ(first->filter->matrix[4], 7);
  EXPECT_FALSE(ui->child<Image>("b")->filter);
}

TEST_F(LayoutPackTest, APictureThatComesLateTakesThePlaceOfItsBlank) {
  auto pack = load({}, R"({"img": {"img_late": [0, 0]}, "s9": {"img_late": [1, 1, 1, 1]}})");
  // The size is known before the picture is, so the blank can be 40 wide until the real 50
  // arrives.
  the<ResourceList>().images["img_late"] = {40, 30, 1};
  install("Late.bxa", LoadTest::pack({{"img_late", 50, 50}}));
  pack->assets->enqueue("assets/Late.bxa");
  pack->assets->loadQueue();
  // Made while the pack is still loading: one that waits, one that gets another texture and one
  // that is dropped before settle() brings the picture. Only what still shows the blank may
  // change.
  auto image = pack->createImage("img_late"), other = pack->createImage("img_late"),
       gone = pack->createImage("img_late");
  auto box = pack->createS9Image("img_late");
  EXPECT_EQ(image->width(), 40);
  auto own = Texture::blank(7, 7);
  other->texture = own;
  gone = nullptr;
  settle();
  EXPECT_EQ(image->width(), 50);
  EXPECT_EQ(box->texture()->width, 50);
  EXPECT_EQ(other->texture, own) << "it shows something else by now";
  EXPECT_THAT(errors(), ElementsAre());
}

TEST_F(LayoutPackTest, WhatIsMissingOrDamagedLeavesALineAndSomethingToShow) {
  auto pack = load({}, R"({"spr": {"spr_ui": [["img_no", "img", 0,0,1,1,0,0,1,""], ["x", "what", 0,0,1,1,0,0,1,""]],
                                   "spr_self": [["spr_self", "spr", 0,0,1,1,0,0,1,""]]}, "mc": {"mc_bad": 7}})");
  EXPECT_EQ(pack->createSprite("spr_ui")->count(), 2);
  EXPECT_THAT(errors(), ElementsAre(HasSubstr("img_no"), HasSubstr("what")));
  EXPECT_TRUE(pack->createSprite("spr_no"));
  EXPECT_EQ(pack->createClip("mc_bad")->totalFrames(), 0);
  // A sprite within itself would be built without end, so here an exception takes the place of
  // something to show.
  EXPECT_THROW(pack->createSprite("spr_self"), std::runtime_error);
  LayoutPack missing("Nothing", make<AssetStore>("Nothing"));
  EXPECT_TRUE(missing.createSprite("spr_ui"));
  EXPECT_THAT(errors().back(), HasSubstr("spr_ui"));
}
