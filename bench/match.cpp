// Whole matches in the real client: without a window, twenty in a row, and one with every frame painted.
#include "bench/frames.h"
#include "bench/measure.h"
#include "device/Device.h"
#include "match/controllers/MatchSession.h"
#include "pilot/World.h"
#include "runtime/Module.h"

namespace {
// The recording that ships with the game. `frame` plays one of its frames, from the kick-off to the final whistle.
void playMatch(World& world, const std::function<void()>& frame) {
  MatchVO recording;
  recording.matchPath = "assets/match/dll/data/1_1_1_2700.txt";
  match::MatchSession::onMatchRecord(recording);
  world.until(
      [] {
        auto session = match::MatchSession::current();
        return session && session->playback.currFrame();
      },
      60);
  while (match::MatchSession::current()->playback.running()) frame();
  world.run(2);
  Module::OpenModule("MainScreenModule");
  world.run(3);
}
}  // namespace

int main(int count, char** arguments) {
  int matches = count > 1 ? std::stoi(arguments[1]) : 20;
  World world({.settings = "loginAs=demo"});
  world.until([] { return Module::IsOpenModule("MainScreenModule"); }, 60);

  double work = 0, frames = 0, afterFirst = 0;
  for (int i = 0; i < matches; i++) {
    playMatch(world, [&] {
      double before = cpuTime();
      world.frame();
      work += cpuTime() - before, frames++;
    });
    if (i == 0) afterFirst = device::memory().own;
  }
  std::printf("%.3f ms of the client's own work a frame, without a window\n", work / frames);
  std::printf("%.0f KB more after %d matches than after the first\n", (device::memory().own - afterFirst) / 1024,
              matches);

  Engine& engine = world.client().engine;
  engine.openWindow("match");
  engine.draws = true;
  FrameTimes times;
  playMatch(world, [&] { times.measure([&] { world.frame(); }); });
  times.print("a match");
  times.printAgainstFloor();
}
