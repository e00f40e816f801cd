// A screen as the game has them: 400 nodes, 80 of them Chinese texts. In one run ten of them change each frame, in the
// other none does.
#include "Engine.h"
#include "Image.h"
#include "NineSlice.h"
#include "Raster.h"
#include "TextField.h"
#include "measure.h"

int main() {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  Engine engine;
  engine.fonts.add("黑体", FONT_FILE);
  engine.openWindow("screen");
  std::vector<Ref<Texture>> pictures;
  for (int color : {0x1E9E5A, 0xF5B83D, 0xE0483E, 0x2B4A7A})
    pictures.push_back(Texture::of(raster::roundedRectangle(40, 40, 12, color, 1)));

  // 40 rows of a panel, a box and 8 parts.
  std::vector<Ref<TextField>> numbers;
  for (int i = 0; i < 40; i++) {
    auto row = engine.stage->add(make<Container>());
    row->place(10 + i % 4 * 280, 10 + i / 4 * 75);
    auto box = row->add(make<NineSlice>(pictures[3], Rect{16, 16, 8, 8}));
    box->setWidth(270);
    box->setHeight(70);
    for (int k = 0; k < 6; k++) row->add(make<Image>(pictures[k % 3]))->place(10 + k * 42, 25);
    row->add(make<TextField>(200, 24, "主教练上海队球员", TextFormat{.size = 18, .color = 0xFFFFFF}));
    numbers.push_back(row->add(make<TextField>(70, 24, "", TextFormat{.size = 18, .color = 0xFFFFFF})));
    numbers.back()->x = 190;
  }

  int frame = 0;
  auto show = [&](const char* what, const std::function<void()>& change) {
    FrameTime time = average(300, [&] {
      change();
      engine.frame();
    });
    std::printf("%.3f ms CPU a frame of a screen %s, %zu draw calls\n", time.cpu, what,
                engine.painter().frame().batches.size());
  };
  show("where 10 texts change", [&] {
    frame++;
    for (int i = 0; i < 10; i++) numbers[(frame + i * 4) % 40]->text = "第" + std::to_string(frame * 10 + i) + "名";
  });
  show("that stands still", [] {});
}
