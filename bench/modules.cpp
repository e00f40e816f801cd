#include <string>

#include "bench/measure.h"
#include "device/Device.h"
#include "pilot/World.h"
#include "runtime/Module.h"
#include "utils/Log.h"

// Opens and leaves two screens, again and again: what one opening costs, and whether memory grows. Each is open only
// until its fade has ended, since time is turned by hand.
int main(int count, char** arguments) {
  int openings = count > 1 ? std::stoi(arguments[1]) : 1000;
  World world({.settings = "loginAs=demo"});
  world.until([] { return Module::IsOpenModule("MainScreenModule"); }, 60);
  Scope scope;
  int errors = 0, made = 0;
  the<Log>().listen(scope, [&](const std::string& text, int channel) {
    if (channel == Log::normal && text.find("注册:") != text.npos) made++;
    if (channel == Log::error && ++errors < 10) std::printf("%s\n", text.c_str());
  });
  auto open = [&](const std::string& module) {
    Module::OpenModule(module);
    world.until([&] { return Module::IsOpenModule(module) && !Module::IsOpening(); });
    world.run(0.8);
  };
  auto visit = [&](int times) {
    for (int i = 0; i < times; i += 2) {
      open("RankModule");
      open("MainScreenModule");
    }
  };
  visit(200);  // caches are full by then
  double before = device::memory().own, cpu = cpuTime();
  visit(openings);
  cpu = (cpuTime() - cpu) / openings;
  double grown = (device::memory().own - before) / 1024;
  std::printf("%8.2f ms an opening, with %d frames of its fade (CPU)\n", cpu, 24);
  std::printf("%8.0f KB more after %d openings; %d errors in the log\n", grown, made, errors);
  return errors != 0;
}
