// What a screen costs: its pack, which is read off the main thread, and its 300 records up to the first picture.
#include <filesystem>

#include "base/Slots.h"
#include "bench/measure.h"
#include "components/Components.h"
#include "device/Files.h"
#include "display/Engine.h"
#include "layout/LayoutPack.h"
#include "load/AssetLoad.h"
#include "load/PackFile.h"
#include "utils/Defined.h"

namespace fs = std::filesystem;

// Opens each pack once to find the one with the most pixels, then times reading and opening that
// one from its file. The choice goes by unpacked size, not by file size.
static void readLargestPack() {
  std::string largest;
  int64_t most = 0;
  for (const auto& file : fs::recursive_directory_iterator(folders().package + "/assets")) {
    if (file.path().extension() != ".bxa") continue;
    int64_t size = 0;
    Value pack = packFile::open(files::read(file.path()));
    // Four bytes a pixel: a page of 1024 × 1024 counts as 4,194,304 bytes, printed as 4.2 MB.
    for (const Value& page : pack["pages"].items()) size += page[0].toInt() * page[1].toInt() * 4;
    if (size > most) most = size, largest = file.path();
  }
  double ms = fastest([&] { packFile::open(files::read(largest)); });
  std::printf("%.2f ms  the largest pack, %.1f MB of pictures\n", ms, most / 1e6);
}

// Counts the node itself and all that is below it; a node that is no container counts as one.
static int records(const Node& node) {
  int count = 1;
  if (auto container = dynamic_cast<const Container*>(&node))
    for (const auto& child : container->children()) count += records(*child);
  return count;
}

int main() {
  // The 0 keeps a driver that the caller has already set, so the same program can also run in a
  // visible window.
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  readLargestPack();

  Engine engine;
  Slots slots;
  addStandardComponents();
  engine.fonts.add("黑体", files::absolute("assets/font.ttc"));
  engine.openWindow("layout");
  AssetLoad shared("domainLib", true), load("Demo");
  shared.addFile(the<Defined>().ASSETMODULE + "domainLib.bxa");
  load.assets->enqueue("Demo.bxa");
  for (AssetLoad* one : {&shared, &load}) one->start(engine.stage->scope());
  while (!engine.loop.idle()) engine.frame();
  // Another screen was there before.
  engine.stage->add(make<LayoutPack>("domainLib", shared.assets)->createSprite("spr_alert_ui"));
  for (int i = 0; i < 10; i++) engine.frame();

  auto pack = make<LayoutPack>("Demo", load.assets);
  // The old screen is removed and a frame is run before the clock starts, so clearing up isn't
  // charged to the new screen. The time ends after the first frame that shows it, and is the main
  // thread's alone.
  auto measure = [&](const std::string& what, const std::function<void()>& show) {
    engine.stage->removeAll(true);
    engine.frame();
    double start = cpuTime();
    show();
    engine.frame();
    std::printf("%.2f ms  CPU to %s\n", cpuTime() - start, what.c_str());
  };
  // Two large sprites, then tiles until at least 300 records are there. The stage counts as one of
  // them, and the last tile may go past 300.
  auto open = [&] {
    for (int i = 0; i < 2; i++) engine.stage->add(pack->createSprite("spr_demo_ui"));
    while (records(*engine.stage) < 300) engine.stage->add(pack->createSprite("spr_demo_tile"));
  };
  // The order of the three matters: a single tile brings the pack's pictures to the GPU first, so
  // the next figure is free of that, and the last one finds the letters already made.
  measure("send the pictures of its pack to the GPU", [&] { engine.stage->add(pack->createSprite("spr_demo_tile")); });
  measure("open a screen of 300 records, letters that are new included", open);
  measure("open it again", open);
}
