/*
 * Draws a small 3D figure with the real engine into a window of 60 by 40 and reads pixels back, to
 * check how the scene lies behind the 2D stage. frame() draws the usual picture and repaint() a
 * multisampled one. Colours are compared exactly, so the figure is unshaded and the test points
 * lie well inside it or right at an edge.
 */
#include <SDL2/SDL.h>
#include <epoxy/gl.h>

#include "base/Errors.h"
#include "device/Window.h"
#include "display/Engine.h"
#include "display/Image.h"
#include "display/Quad.h"
#include "scene3d/DrawList.h"
#include "scene3d/figure.h"

// The red triangle fills the middle of a blue screen.
struct SceneDrawing : testing::Test {
  Engine engine{60, 40};
  Ref<scene3d::Node> figure = scene3d::readGltf(figureFile());

  SceneDrawing() {
    // The 0 leaves a driver alone that the environment already names. It has to be set before
    // openWindow() starts the video system.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    engine.color = 0x0000FF;
    engine.openWindow("test");
    engine.scene->add(figure);
    engine.scene->camera->position = {0, 4, -20};
    figure->material("cloth")->shaded = false;
  }
  int shownAt(int x, int y) {
    Pixels pixels = engine.picture();
    // Four bytes a pixel, row after row; alpha is dropped, so 255, 0, 0 becomes 0xFF0000.
    const uint8_t* p = &pixels.rgba[(y * pixels.width + x) * 4];
    return p[0] << 16 | p[1] << 8 | p[2];
  }
  int middle() {
    // Draws first, whereas shownAt() alone reads what was drawn last. After a repaint() only
    // shownAt() will do, as a new frame would replace the multisampled picture.
    engine.frame();
    return shownAt(30, 20);
  }
};

TEST_F(SceneDrawing, LiesBehindTheStageAndComesBackAfterALostContext) {
  // The quad covers columns 0 to 29, so column 29 is green and column 30 still shows the figure.
  engine.stage->add(make<Quad>(30, 40, 0x00FF00));
  EXPECT_EQ(middle(), 0xFF0000);
  EXPECT_EQ(shownAt(29, 20), 0x00FF00);
  engine.window()->loseContext();
  EXPECT_EQ(middle(), 0xFF0000);
  engine.repaint();
  EXPECT_EQ(shownAt(30, 20), 0xFF0000) << "multisampled";
  EXPECT_EQ(shownAt(29, 20), 0x00FF00);
  figure->detach();
  EXPECT_EQ(middle(), 0x0000FF);
}

TEST_F(SceneDrawing, RestsOnlyWhileAPictureHidesAllOfIt) {
  auto frame = engine.stage->add(make<Container>());
  // One opaque pixel, scaled by 60 and drawn without blending, covers the whole window, so nothing
  // of the scene can show through.
  auto cover = frame->add(make<Image>(Texture::of(Pixels{1, 1, {0, 255, 0, 255}})));
  cover->scale(60);
  cover->blend = false;
  EXPECT_EQ(middle(), 0x00FF00);
  EXPECT_TRUE(engine.painter().fills());
  frame->filter = Filter::ofGlow(0, 1, 4, 4);
  EXPECT_EQ(middle(), 0x00FF00) << "drawn aside first";
  frame->filter = nullptr;
  // Half of the window is open again, so the scene has to be drawn although the cover itself is as
  // large as before.
  frame->clip = Rect{0, 0, 30, 40};
  EXPECT_EQ(middle(), 0xFF0000);
  EXPECT_EQ(shownAt(29, 20), 0x00FF00);
  frame->clip = {};
  cover->scale(30);
  EXPECT_EQ(middle(), 0xFF0000);
}

TEST_F(SceneDrawing, StaysAtTheTopOfAWindowWhoseHeightChanges) {
  auto clipped = engine.stage->add(make<Container>());
  clipped->clip = Rect{0, 2, 10, 5};
  clipped->add(make<Quad>(20, 20, 0x00FF00));
  auto glowing = engine.stage->add(make<Quad>(5, 5, 0xFFFFFF));
  glowing->filter = Filter::ofGlow(0, 1, 4, 4);
  glowing->place(50, 5);
  auto upperRows = [&](int windowHeight, bool multisampled) {
    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 60, windowHeight);
    engine.frame();
    if (multisampled) engine.repaint();
    Bytes rows(60 * 25 * 4);
    // OpenGL counts rows from the bottom. Starting at windowHeight - 25 gives the top 25 rows, 15
    // to 39 of 40 or 3 to 27 of 28.
    glReadPixels(0, windowHeight - 25, 60, 25, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
    return rows;
  };
  for (bool multisampled : {false, true})
    EXPECT_TRUE(upperRows(40, multisampled) == upperRows(28, multisampled)) << multisampled;
}

TEST_F(SceneDrawing, GoesOnWithoutMultisamplingWhereTheDriverRefusesIt) {
  std::vector<std::string> problems;
  onError([&](const ErrorReport& report) { problems.push_back(report.message); });
  // The replacement allocates nothing, so the multisampled target has no storage and stays
  // incomplete.
  auto allocate = std::exchange(glRenderbufferStorageMultisample, [](GLenum, GLsizei, GLenum, GLsizei, GLsizei) {});
  engine.repaint();
  // The second attempt must not report again: a single problem is expected below.
  engine.repaint();
  // The function pointer is global, so it is put back before anything else draws.
  glRenderbufferStorageMultisample = allocate;
  onError(nullptr);
  EXPECT_EQ(shownAt(30, 20), 0xFF0000);
  EXPECT_THAT(problems, testing::ElementsAre(testing::HasSubstr("multisampled target: status 0x8CD6")));
}

TEST_F(SceneDrawing, FollowsItsMaterial) {
  auto material = figure->material("cloth");
  material->layers.push_back({.texture = make<scene3d::Texture>()});
  EXPECT_EQ(middle(), 0xAAAAAA) << "the placeholder, over the first layer";
  material->layers.clear();
  material->blended = true;
  // The colour counts as already multiplied by its alpha: green gives 0.2 * 255 = 0x33, and 0.8 of
  // the blue behind it remains as 0xCC.
  material->color = {0, 0.2, 0, 0.2};
  EXPECT_EQ(middle(), 0x0033CC);
  figure->rotateLocalY(180);
  EXPECT_EQ(middle(), 0x0000FF) << "from behind";
  material->twoSided = true;
  EXPECT_EQ(middle(), 0x0033CC);
}

TEST_F(SceneDrawing, SkipsWhatIsOutOfView) {
  auto aside = figure->clone();
  aside->position.x = 500;
  engine.scene->add(aside);
  scene3d::DrawList list;
  list.collect(*engine.scene);
  EXPECT_EQ(list.items.size(), 1u);
}
