// What lands on the screen, pixel by pixel.
#include "device/Window.h"
#include "display/DisplayTest.h"
#include "display/Image.h"
#include "display/NineSlice.h"
#include "display/Quad.h"
#include "display/Statistics.h"
#include "display/TextField.h"
#include "display/TiledImage.h"

namespace {
constexpr int red = 0xFF0000, green = 0x00FF00, blue = 0x0000FF, white = 0xFFFFFF, black = 0;

// Rows of letters, each a pixel: r, g, b, w (white), k (black), anything else is clear.
Ref<Texture> texture(const std::vector<std::string>& rows) {
  // The first row sets the width, so there must be at least one row and the others must be just as
  // long.
  Pixels pixels{int(rows[0].size()), int(rows.size()), {}};
  for (const std::string& row : rows)
    for (char c : row) {
      // A letter that isn't found gets alpha 0 and, below, no colour either: "." becomes 0, 0, 0,
      // 0 while "g" becomes 0, 255, 0, 255.
      uint8_t alpha = std::string_view("rgbwk").find(c) == std::string_view::npos ? 0 : 255;
      for (bool on : {c == 'r' || c == 'w', c == 'g' || c == 'w', c == 'b' || c == 'w'})
        pixels.rgba.push_back(on ? 255 : 0);
      pixels.rgba.push_back(alpha);
    }
  return Texture::of(std::move(pixels), false);
}
}  // namespace

// Draws a small stage into an offscreen window and reads the picture back. Tests change the stage,
// call draw(), then look at single pixels with at() or at a whole line with row(); both read the
// copy in shown, so a change is invisible to them until the next draw(). The clock is turned by
// hand, which keeps real time out of the results.
struct DrawingTest : testing::Test {
  Engine engine{60, 40};
  // Refers into the engine, which therefore has to be declared first.
  Stage& stage = *engine.stage;
  Pixels shown;

  DrawingTest() {
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    engine.loop.clock.setByHand(0);
    engine.openWindow("test");
  }
  void draw() {
    engine.loop.clock.advance(33);
    engine.frame();
    shown = engine.picture();
  }
  int at(int x, int y) const {
    // Four bytes a pixel, row after row: (30, 19) in a picture 60 wide starts at byte (19 * 60 +
    // 30) * 4 = 4680. Coordinates aren't checked, and alpha is left out so that the result
    // compares with the constants above.
    const uint8_t* p = &shown.rgba[(size_t(y) * shown.width + x) * 4];
    return p[0] << 16 | p[1] << 8 | p[2];
  }
  // The colours along a row, with how many pixels each takes: "white 10, red 5".
  std::string row(int y) const {
    std::string text;
    for (int x = 0, from = 0; x < shown.width; x++) {
      // A run goes on while the next pixel has the same colour; the last pixel of the row closes
      // the last run. Five red pixels become "FF0000x5 ", with a blank after every run.
      if (x + 1 < shown.width && at(x + 1, y) == at(x, y)) continue;
      text += fmt(at(x, y)) + std::to_string(x + 1 - from) + " ";
      from = x + 1;
    }
    return text;
  }
  static std::string fmt(int color) {
    char text[8];
    snprintf(text, sizeof text, "%06X", color);
    return std::string(text) + "x";
  }
};

MATCHER_P(IsColor, wanted, "") {
  // Compares red, green and blue separately and allows a difference of 2 in each, for rounding
  // while mixing.
  for (int shift : {16, 8, 0})
    if (std::abs((arg >> shift & 255) - (wanted >> shift & 255)) > 2) {
      *result_listener << "which is " << std::hex << arg << ", not " << wanted;
      return false;
    }
  return true;
}

TEST_F(DrawingTest, ColoursMixOverWhite) {
  stage.add(make<Quad>(20, 20, red))->alpha = 0.5;
  auto corners = stage.add(make<Quad>(20, 20, black));
  corners->x = 20;
  // The first two are the upper corners, the last two the lower ones, so the quad fades from red
  // to blue downwards.
  corners->colors = {red, red, blue, blue};
  corners->alphas = {1, 1, 1, 1};
  auto faded = stage.add(make<Container>());
  faded->alpha = 0.5;
  faded->x = 40;
  faded->add(make<Quad>(20, 20, black))->alpha = 0.5;
  draw();
  EXPECT_THAT(at(10, 10), IsColor(0xFF8080));
  // The centre of the top row lies 0.5 / 20 = 2.5 % of the way down: 97.5 % red is F9 and 2.5 %
  // blue is 06.
  EXPECT_THAT(at(30, 0), IsColor(0xF90006));
  EXPECT_THAT(at(30, 19), IsColor(0x0600F9));
  // The two alphas multiply: 0.5 * 0.5 leaves a quarter of black, and 75 % of 255 is BF.
  EXPECT_THAT(at(50, 10), IsColor(0xBFBFBF));
  EXPECT_THAT(at(10, 30), IsColor(white));
}

TEST_F(DrawingTest, ClipsCutToThePixelWhateverLiesBelow) {
  auto outer = stage.add(make<Container>());
  outer->place(5, 5);
  outer->clip = Rect{0, 0, 30, 30};
  auto inner = outer->add(make<Container>());
  inner->scale(2);
  inner->clip = Rect{10, 0, 10, 5};
  inner->add(make<Image>(texture({"rg", "rg"})))->scale(10);
  draw();
  // The inner clip covers x from 5 + 10 * 2 = 25 to 45, and the outer one ends at 35, so ten
  // pixels remain. Each texel is 20 wide, which puts the green one just there.
  EXPECT_EQ(row(6), "FFFFFFx25 00FF00x10 FFFFFFx25 ");
  EXPECT_EQ(row(15), "FFFFFFx60 ");

  auto turned = inner->add(make<Quad>(40, 40, blue));  // can't be cut like an upright one
  turned->rotation = 0.01;
  inner->clip = Rect{10, 0, 2, 5};
  draw();
  EXPECT_EQ(row(10), "FFFFFFx25 0000FFx4 FFFFFFx31 ");
  // A clip without width hides everything; it doesn't count as no clip.
  inner->clip = Rect{10, 0, 0, 5};
  draw();
  EXPECT_EQ(row(10), "FFFFFFx60 ");
}

TEST_F(DrawingTest, CornersKeepTheirSizeWhileTheMiddleGrows) {
  // The middle is the one pixel at 2, 2, so the borders are 2 wide on the left and top and 1 on
  // the right and bottom. At a width of 20 the middle column takes 20 - 2 - 1 = 17.
  auto box = stage.add(make<NineSlice>(texture({"rrgb", "rrgb", "wwkw", "rrgb"}), Rect{2, 2, 1, 1}));
  box->setWidth(20);
  box->setHeight(30);
  draw();
  EXPECT_EQ(row(0), "FF0000x2 00FF00x17 0000FFx1 FFFFFFx40 ");
  EXPECT_EQ(row(15), "FFFFFFx2 000000x17 FFFFFFx41 ");
  EXPECT_EQ(row(29), row(0));
  EXPECT_EQ(row(30), "FFFFFFx60 ");
  box->setWidth(2);  // narrower than its corners
  draw();
  EXPECT_THAT(at(0, 0), IsColor(red));
  EXPECT_THAT(at(2, 0), IsColor(white));
}

TEST_F(DrawingTest, TilesRepeatAndTheLastOnesAreCut) {
  auto tiles = stage.add(make<TiledImage>(texture({"rgb"})));
  tiles->setWidth(5);
  tiles->setHeight(2);
  draw();
  EXPECT_EQ(row(1), "FF0000x1 00FF00x1 0000FFx1 FF0000x1 00FF00x1 FFFFFFx55 ");
  EXPECT_EQ(row(2), "FFFFFFx60 ");
}

TEST_F(DrawingTest, LaterOnesLieOnTopHoweverManyTexturesThereAre) {
  // Each call makes a texture of its own. The images shrink from 40 to 11 pixels, and the last is
  // green: below the 5 blue pixels 6 green ones show, then 29 red.
  for (int i = 0; i < 30; i++) stage.add(make<Image>(texture({i == 29 ? "g" : "r"})))->scale(40 - i);
  stage.add(make<Quad>(5, 5, blue));
  draw();
  EXPECT_EQ(row(0), "0000FFx5 00FF00x6 FF0000x29 FFFFFFx20 ");
}

TEST_F(DrawingTest, CutsShowTheirPartAndPlaceholdersNothing) {
  auto sheet = texture({"rgb", "rwb"});
  auto image = stage.add(make<Image>(sheet->cut({1, 1, 1, 1})));
  stage.add(make<Quad>(10, 10, black));
  // The black quad was added later and would cover the image.
  stage.raise(*image);
  image->scale(10);
  draw();
  EXPECT_THAT(at(5, 5), IsColor(white));
  image->texture = sheet->cut({0, 0, 8, 8});  // larger than the sheet: its picture is still to come
  EXPECT_EQ(image->width(), 80);
  draw();
  EXPECT_THAT(at(5, 5), IsColor(black));
}

TEST_F(DrawingTest, WithoutBlendingAPictureCoversWhatLiesBelow) {
  stage.add(make<Quad>(20, 20, red));
  auto image = stage.add(make<Image>(texture({"g."})));
  image->scale(10);
  image->blend = false;
  draw();
  // The clear pixel has colour 0, 0, 0, so copying it unmixed leaves black.
  EXPECT_THAT(at(15, 5), IsColor(black));
  image->blend = true;
  draw();
  EXPECT_THAT(at(15, 5), IsColor(red));
}

TEST_F(DrawingTest, ColourFiltersTouchOnlyTheirOwnAndAddUp) {
  auto box = stage.add(make<Container>());
  box->filter = Filter::gray();
  auto brighter = box->add(make<Quad>(10, 10, 0x804020));
  brighter->filter = Filter::brightness(0.2);
  box->add(make<Quad>(10, 10, green))->x = 10;
  stage.add(make<Quad>(10, 10, red))->x = 20;
  draw();
  // Gray alone would make this 0x51, or 81, and a brightness of 0.2 adds 51: 132 is 0x84.
  EXPECT_THAT(at(5, 5), IsColor(0x848484));
  EXPECT_THAT(at(15, 5), IsColor(0x9B9B9B));
  EXPECT_THAT(at(25, 5), IsColor(red));
}

TEST_F(DrawingTest, AGlowSurroundsFadesAndTakesTheColoursAroundIt) {
  auto box = stage.add(make<Container>());
  auto quad = box->add(make<Quad>(20, 20, black));
  quad->place(20, 10);
  quad->filter = Filter::ofGlow(red, 1, 6, 20);
  draw();
  // The quad starts at x = 20, so this is two pixels outside it, in the full glow; x = 11 is
  // already beyond its reach.
  EXPECT_THAT(at(18, 20), IsColor(red));
  EXPECT_THAT(at(30, 20), IsColor(black));
  EXPECT_THAT(at(11, 20), IsColor(white));
  box->alpha = 0.5;
  draw();
  EXPECT_THAT(at(18, 20), IsColor(0xFF8080));
  EXPECT_THAT(at(30, 20), IsColor(0x808080)) << "the glow doesn't shine through";
  box->alpha = 1;
  box->filter = Filter::gray();
  draw();
  EXPECT_THAT(at(18, 20), IsColor(0x4F4F4F));
  stage.add(make<Quad>(60, 40, white));
  // Adding the box again lifts it above the white quad, which covers the whole stage.
  stage.add(box);
  // The clip ends within the glow, one pixel before the quad, and has to cut the glow too.
  box->clip = Rect{0, 0, 19, 40};
  draw();
  EXPECT_THAT(at(18, 20), IsColor(0x4F4F4F));
  EXPECT_THAT(at(19, 20), IsColor(white));
}

TEST_F(DrawingTest, AFillLevelLeavesTheRestGrey) {
  auto box = stage.add(make<Container>());
  box->add(make<Quad>(10, 40, red));
  box->fill = 25;
  draw();
  // 25 % of a height of 40 is 10, so rows 30 to 39 keep their colour and row 29 is the last grey
  // one.
  EXPECT_THAT(at(5, 29), IsColor(0x4F4F4F));
  EXPECT_THAT(at(5, 30), IsColor(red));
}

TEST_F(DrawingTest, LettersComeFromABitmapFontInTheTextsColour) {
  auto letters = texture({"ww.w", "w..w"});
  engine.fonts.add("digits", letters, xml::parse(R"(
      <font><info size="2"/><common lineHeight="2" base="2"/><chars>
        <char id="49" x="0" y="0" width="2" height="2" xoffset="0" yoffset="0" xadvance="3"/>
        <char id="50" x="3" y="0" width="1" height="2" xoffset="0" yoffset="0" xadvance="2"/>
      </chars></font>)"));
  auto field = stage.add(make<TextField>(20, 2, "12", TextFormat{.font = "digits", .size = 2, .color = blue}));
  field->align = Align::start;
  draw();
  // The first letter is 2 wide but advances by 3, which leaves the gap before the second. The
  // advances 3 + 2 give the text width of 5.
  EXPECT_EQ(row(0), "0000FFx2 FFFFFFx1 0000FFx1 FFFFFFx56 ");
  EXPECT_EQ(row(1), "0000FFx1 FFFFFFx2 0000FFx1 FFFFFFx56 ");
  EXPECT_EQ(field->textWidth(), 5);
}

TEST_F(DrawingTest, EnlargedTextsAreAsSharpAsLargeOnes) {
  engine.fonts.add("黑体", FONT_FILE);
  auto pictureOf = [&](double size, double scale) {
    // The field shrinks as its scale grows, so it covers the same 60 by 40 pixels. Equal pictures
    // mean that the letters were made at their final size, not stretched.
    auto field = stage.add(make<TextField>(60 / scale, 40 / scale, "中国", TextFormat{.size = size}));
    field->scale(scale);
    draw();
    // Removed again, or the next picture would show both texts.
    field->dispose();
    std::string picture;
    for (int y = 0; y < 40; y++) picture += row(y);
    return picture;
  };
  EXPECT_EQ(pictureOf(12, 2), pictureOf(24, 1));
  EXPECT_EQ(pictureOf(20 / 0.83, 0.83), pictureOf(20, 1));
}

TEST_F(DrawingTest, ChineseLettersFillTheirLineAndKeepARim) {
  engine.fonts.add("黑体", FONT_FILE);
  // The unknown name has to fall back on the font that was added.
  auto field = stage.add(make<TextField>(60, 40, "中国", TextFormat{.font = "no such font", .size = 24}));
  auto ink = [&](int color) {
    // Counts exact matches only, so the softened edges of letters are left out.
    int count = 0;
    for (int y = 0; y < 40; y++)
      for (int x = 0; x < 60; x++) count += at(x, y) == color;
    return count;
  };
  draw();
  int plain = ink(black);
  EXPECT_GT(plain, 100);
  EXPECT_LT(plain, 900);
  // Two square letters of 24 each.
  EXPECT_NEAR(field->textWidth(), 48, 1);
  field->format.color = white;
  field->filter = Filter::label();
  draw();
  EXPECT_GT(ink(black), 200) << "the rim";
  EXPECT_GT(ink(white), 1000) << "the letters and what is far from them";
}

TEST_F(DrawingTest, EverythingComesBackAfterALostContext) {
  stage.add(make<Image>(texture({"rg", "b."})))->scale(20);
  auto glowing = stage.add(make<Quad>(5, 5, red));
  glowing->filter = Filter::ofGlow(blue, 1, 4, 4);
  glowing->place(50, 20);
  draw();
  Bytes before = shown.rgba;
  int told = 0;
  Scope scope;
  engine.input.listen("RESTORED", scope, [&](auto&) { told += 1; });
  engine.input.listen("RESTOREDALL", scope, [&](auto&) { told += 10; });
  engine.window()->loseContext();
  draw();
  EXPECT_EQ(shown.rgba, before);
  // One call of each listener gives 1 + 10; a repeated or absent call would change the sum.
  EXPECT_EQ(told, 11);
}

TEST_F(DrawingTest, ATextureThatChangesInPlaceIsSeen) {
  auto drawn = texture({"r"});
  stage.add(make<Image>(drawn))->scale(10);
  draw();
  drawn->page->pixels.rgba = {0, 255, 0, 255};
  // The texture has been drawn before, so writing to its pixels isn't enough: change() names the
  // area that has to be brought up to date.
  drawn->page->change({0, 0, 1, 1});
  draw();
  EXPECT_THAT(at(5, 5), IsColor(green));
}

TEST_F(DrawingTest, StatisticsCountFramesAndDrawCalls) {
  auto statistics = engine.overlay->add(make<Statistics>());
  stage.add(make<Quad>(5, 5));
  // 32 frames of 33 ms make 1056 ms, just over a second, at 1000 / 33 or about 30 frames a second.
  for (int i = 0; i < 32; i++) draw();
  EXPECT_THAT(statistics->text, testing::StartsWith("30 fps, 1 draw calls, "));
}
