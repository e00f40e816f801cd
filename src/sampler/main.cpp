#include <cstdio>
#include <cstring>
#include <fstream>

#include "Engine.h"
#include "Errors.h"
#include "Sampler.h"

// sampler [--picture FILE.png] [--scale 1.4]
int main(int count, char** arguments) {
  std::string picture;
  double scale = 1;
  for (int i = 1; i + 1 < count; i += 2) {
    if (!std::strcmp(arguments[i], "--picture")) picture = arguments[i + 1];
    if (!std::strcmp(arguments[i], "--scale")) scale = std::max(0.25, std::atof(arguments[i + 1]));
  }
  try {
    Engine engine(static_cast<int>(1136 * scale), static_cast<int>(768 * scale));
    engine.fonts.add("黑体", FONT_FILE);
    engine.fonts.setScale(scale);
    engine.openWindow("Sampler");
    engine.input.listen("close", engine.stage->scope(), [&](auto&) { engine.quit(); });
    auto sampler = engine.stage->add(make<Sampler>());
    sampler->scale(scale);
    if (picture.empty()) {
      engine.run();
      return 0;
    }
    engine.loop.clock.setByHand(engine.loop.clock.epoch());
    for (int frame = 0; frame < 90; frame++) {
      engine.loop.clock.advance(1000 / 30.0);
      engine.frame();
    }
    Bytes file = picture::encodePng(engine.picture());
    std::ofstream(picture, std::ios::binary).write(reinterpret_cast<const char*>(file.data()), file.size());
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
