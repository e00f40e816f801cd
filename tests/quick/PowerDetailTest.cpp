/*
 * Draws the power chart into a hand-built sprite and checks bars and pixels, then follows a
 * counting number. The sprite needs the names that updatePowerDetail() looks for: a centre point,
 * five axis ends and five rows. The clock is set by hand, so time passes only where a test
 * advances it.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "base/Slots.h"
#include "display/Engine.h"
#include "quick/powerDetail.h"
#include "utils/tables.h"

namespace {
struct PowerDetail : testing::Test {
  Engine engine;
  Slots slots;
  PowerDetail() {
    engine.loop.clock.setByHand(0);
    // The path is relative to the working directory, so the tests have to run from a folder beside
    // content.
    Quick::openTableFolder(std::filesystem::absolute("../content/tables"));
  }
};

Ref<Container> spriteAt(const std::string& name, double x, double y) {
  auto sprite = make<Container>();
  sprite->name = name;
  sprite->place(x, y);
  return sprite;
}
template <class T>
Ref<T> named(const char* name) {
  auto node = make<T>();
  node->name = name;
  return node;
}
}  // namespace

TEST_F(PowerDetail, ShowsNoLineUpAsTheLeastOfEach) {
  auto sprite = make<Container>();
  // An axis 100 long from the centre of the picture to each side.
  for (auto [name, x, y] : {std::tuple{"sprPoint", 100, 100},
                            {"sprshoot", 100, 0},
                            {"sprtech", 200, 100},
                            {"sprdefen", 200, 200},
                            {"sprgateKeep", 0, 200},
                            {"sprspeed", 0, 100}})
    sprite->add(spriteAt(name, x, y));
  // Every row has a label, a value and a bar at 130, the edge that the bar is measured against
  // below.
  for (int i = 1; i <= 5; i++) {
    auto row = sprite->add(spriteAt("sprAttribute" + std::to_string(i), 0, 0));
    row->add(named<TextField>("tfLabel"));
    row->add(named<TextField>("TfValue"));
    row->add(named<NineSlice>("imgBar"))->x = 130;
  }

  for (int times = 0; times < 2; times++) {  // a new drawing takes the place of the old one
    EXPECT_EQ(Quick::updatePowerDetail({}, 1, 2, 1, sprite.get(), {.vs = true, .opposite = true}), 0);
    // Six points, five rows and the picture make 12; a second drawing that left the old picture
    // would make 13.
    EXPECT_EQ(sprite->count(), 12u);
    auto row = sprite->child<Container>("sprAttribute3");
    EXPECT_EQ(row->child<TextField>("tfLabel")->text, "防守");
    EXPECT_EQ(row->child<TextField>("TfValue")->text, "0");
    Rect bar = row->child<NineSlice>("imgBar")->boundsInParent();
    EXPECT_NEAR(bar.width, 44.45, 0.01);
    // Drawn for the opposite side, the bar ends at its own x of 130 and reaches to the left from
    // there.
    EXPECT_NEAR(bar.right(), 130, 0.01);
  }
  const Pixels& picture = sprite->child<Image>("imgPower_away")->texture->page->pixels;
  // Four bytes a pixel, the fourth being alpha. The centre is at (100, 100), so y = 70 lies 30 up
  // the axis, inside the 35, and y = 60 lies 40 up, outside.
  auto alphaAt = [&](int x, int y) { return picture.rgba[(y * picture.width + x) * 4 + 3]; };
  EXPECT_GT(alphaAt(100, 70), 0) << "35 of 100";
  EXPECT_EQ(alphaAt(100, 60), 0);
}

TEST_F(PowerDetail, CountsWithinASecond) {
  auto field = make<TextField>();
  Quick::tfNumberValueTween(*field, 100, 90);
  // The steps add up to 550 and 1050 ms. An even count from 100 to 90 stands at 94.5 after 550 ms,
  // shown as 94.
  for (auto [ms, text] : {std::pair{550, "94"}, {500, "90"}}) {
    engine.loop.clock.advance(ms);
    engine.frame();
    EXPECT_EQ(field->text, text);
  }
}
