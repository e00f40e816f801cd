// Moving sprites of 32 × 32, each an image of the display tree. The numbers say how many.
#include "bench/frames.h"
#include "display/Container.h"
#include "display/Engine.h"
#include "display/Image.h"

int main(int count, char** arguments) {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  // Without arguments the loop still runs once, with 1000 sprites. Each number gets an engine of
  // its own, so no sprites are left over from the run before.
  for (int i = 1; i < std::max(count, 2); i++) {
    int sprites = i < count ? std::atoi(arguments[i]) : 1000;
    Engine engine;
    engine.openWindow("sprites");
    Pixels pixels{32, 32, {}};
    for (int y = 0; y < 32; y++)
      for (int x = 0; x < 32; x++)
        for (int channel : {x * 8, y * 8, 128, 255}) pixels.rgba.push_back(static_cast<uint8_t>(channel));
    auto texture = Texture::of(std::move(pixels));
    for (int k = 0; k < sprites; k++)
      engine.stage->add(make<Image>(texture))
          ->place(std::floor(engine.loop.random() * 1100), std::floor(engine.loop.random() * 730));

    FrameTimes times = measureFrames(120, [&] {
      // At 1104 a sprite starts again from the left, so its 32 pixels end at 1136 at most.
      for (const auto& sprite : engine.stage->children()) sprite->x = std::fmod(sprite->x + 1, 1104);
      engine.frame();
    });
    times.print(std::to_string(sprites) + " moving sprites");
  }
}
