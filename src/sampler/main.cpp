/*
 * Shows the sampler in a window, or renders it to a PNG without a display. Both ways share the
 * same engine, font and stage setup; a shot then steps the clock by hand instead of running the
 * loop. Wrong options end with 2, an exception with 1.
 */
#include <filesystem>

#include "device/Files.h"
#include "display/Engine.h"
#include "display/Statistics.h"
#include "sampler/Sampler.h"

// sampler [--shot FILE.png] [--scale 1.4]: with a shot it needs no display, and ends once the picture is there.
int main(int count, char** arguments) {
  std::string shot;
  double scale = 1;
  for (int i = 1; i < count; i += 2) {
    // Options come in pairs; a last one without its value becomes "" and so leads to the usage
    // text.
    std::string_view option = i + 1 < count ? arguments[i] : "";
    if (option == "--shot") {
      shot = std::filesystem::absolute(arguments[i + 1]);
    } else if (option == "--scale") {
      scale = std::max(0.25, std::atof(arguments[i + 1]));
    } else {
      std::fprintf(stderr, "sampler [--shot FILE.png] [--scale 1.4]\n");
      return 2;
    }
  }
  if (!shot.empty()) setenv("SDL_VIDEODRIVER", "offscreen", 1);
  try {
    Engine engine(static_cast<int>(1136 * scale), static_cast<int>(768 * scale));
    engine.fonts.add("黑体", FONT_FILE);
    engine.fonts.setScale(scale);
    engine.openWindow("Sampler");
    engine.input.listen("close", engine.stage->scope(), [&](auto&) { engine.quit(); });
    auto sampler = engine.stage->add(make<Sampler>());
    sampler->scale(scale);
    engine.overlay->add(make<Statistics>());
    if (shot.empty()) {
      engine.run();
      return 0;
    }
    // 90 steps of a thirtieth of a second show the state after 3 seconds, however long the drawing
    // takes.
    engine.loop.clock.setByHand(engine.loop.clock.epoch());
    for (int frame = 0; frame < 90; frame++) {
      engine.loop.clock.advance(1000 / 30.0);
      engine.frame();
    }
    files::write(shot, picture::encodePng(engine.picture()));
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
