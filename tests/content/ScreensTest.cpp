/*
 * Makes each pack in the content's ui folder into a file, loads it and puts its sprites, buttons,
 * components and clips on the stage for one frame, expecting no errors. The shared pack domainLib
 * is loaded first and stays loaded while the others come and go one by one.
 */
#include "builder/Content.h"
#include "codec/Json.h"
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "load/AssetLoad.h"
#include "load/LoadTest.h"

struct ScreensTest : LoadTest {};

// Whatever a pack defines can be made of it, with blank pictures in the sizes of the real ones.
TEST_F(ScreensTest, EveryPackOfTheGameCanBeShown) {
  addStandardComponents();
  Content content(CONTENT_FOLDER);
  auto install = [&](const std::string& name) {
    const PackSource& source = content.pack(name);
    std::vector<Picture> pictures;
    for (auto& [texture, drawing] : source.textures) pictures.push_back({texture, drawing.width, drawing.height});
    LoadTest::install(name + ".bxa", pack(pictures, json::write(Value(source.layout))));
  };
  install("domainLib");
  AssetLoad shared("domainLib", true);
  shared.addFile("domainLib.bxa");
  shared.start(scope);
  settle();
  for (auto& file : std::filesystem::directory_iterator(CONTENT_FOLDER "/ui")) {
    std::string name = file.path().stem();
    if (name == "common" || name == "domainLib") continue;
    SCOPED_TRACE(name);
    install(name);
    AssetLoad load(name);
    load.addFile(name + ".bxa");
    load.start(scope);
    settle();
    auto pack = make<LayoutPack>(name, load.assets);
    // Lists the names defined under one kind. The layout must have an entry for that kind, even an
    // empty one, since the result of find() is used at once.
    auto names = [&](const char* kind) {
      std::vector<std::string> found;
      for (auto& [record, value] : (**content.pack(name).layout->find(kind)->get<Ref<Map>>()).members)
        found.push_back(record);
      return found;
    };
    for (auto& sprite : names("spr")) engine.stage->add(pack->createSprite(sprite));
    for (auto& button : names("btn")) engine.stage->add(pack->createButton(button));
    for (auto& component : names("comp")) engine.stage->add(pack->createComponent(component, {}));
    for (auto& clip : names("mc")) engine.stage->add(pack->createClip(clip));
    frame();
    // Empties the stage while the pack and its load still exist, and so that the next pack starts
    // with nothing left on it.
    engine.stage->removeAll(true);
    EXPECT_THAT(errors(), testing::IsEmpty());
  }
}
