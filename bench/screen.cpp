// A screen as the game has them: 400 nodes, 80 of them Chinese texts. In one run ten of them change each frame, in the
// other none does.
#include "bench/frames.h"
#include "display/Engine.h"
#include "display/Image.h"
#include "display/NineSlice.h"
#include "display/Raster.h"
#include "display/TextField.h"

int main() {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  Engine engine;
  engine.fonts.add("黑体", FONT_FILE);
  engine.openWindow("screen");
  // Panel and icon are cut from one sheet and so share its picture; the colours set below tell
  // their uses apart. The icon comes from the plain middle, the panel from a rounded corner.
  auto sheet = Texture::of(raster::roundedRectangle(256, 256, 12, 0x2B4A7A, 1));
  auto panel = sheet->cut({0, 0, 40, 40}), icon = sheet->cut({100, 100, 32, 32});

  // A background and a frame, then 20 rows of 20 nodes less those two.
  engine.stage->add(make<Image>(Texture::of(raster::roundedRectangle(1136, 768, 0, 0x14284A, 1))));
  auto frame = engine.stage->add(make<NineSlice>(panel, Rect{16, 16, 8, 8}));
  frame->setWidth(1136);
  frame->setHeight(768);
  std::vector<Ref<TextField>> texts;
  for (int i = 0; i < 20; i++) {
    auto row = engine.stage->add(make<Container>());
    // Two columns of ten rows: row 5 stands at x = 30 + 550 = 580 and y = 20 + 2 × 72 = 164.
    row->place(30 + i % 2 * 550, 20 + i / 2 * 72);
    auto back = row->add(make<NineSlice>(panel, Rect{16, 16, 8, 8}));
    back->color = 0x8090C0;
    back->setWidth(530);
    back->setHeight(60);
    // A row is its container, a panel, 14 icons and 4 texts, which makes 20. The first has two
    // icons fewer, for the background and the frame: 2 + 18 + 19 × 20 = 400.
    for (int k = 0; k < (i ? 14 : 12); k++) {
      auto star = row->add(make<Image>(icon));
      star->place(10 + k * 36, 14);
      star->color = 0x1E9E5A;
    }
    double x = 10;
    for (const char* text : {"主教练", "上海队", "等级", ""}) {
      texts.push_back(row->add(make<TextField>(120, 60, text, TextFormat{.size = 22, .color = 0xFFFFFF})));
      texts.back()->x = x;
      x += 125;
    }
  }

  int turn = 0;
  auto show = [&](const std::string& what, const std::function<void()>& change) {
    FrameTimes times = measureFrames(300, [&] {
      change();
      engine.frame();
    });
    times.print("a screen " + what + ", " + std::to_string(engine.painter().frame().batches.size()) + " draw calls");
  };
  show("where 10 texts change", [&] {
    turn++;
    // Changes the fourth text of every other row, and the next frame takes the rows between. Turn
    // 1 takes rows 1, 3, … 19, which are texts 7, 15, … 79; turn 2 takes rows 2, 4, … 18 and 0.
    for (int i = 0; i < 10; i++) texts[(turn + i * 2) % 20 * 4 + 3]->text = "第" + std::to_string(turn + i) + "名";
  });
  show("that stands still", [] {});
}
