// The main screen with everything that moves on it, as a user sees it after the login.
#include <fmt/format.h>

#include "bench/frames.h"
#include "device/Device.h"
#include "pilot/World.h"
#include "runtime/Module.h"
#include "socket/GameSocket.h"

int main() {
  World world({});
  // The client first has to reach its login by itself; if it doesn't in time, the program ends
  // with 1 and prints no figures.
  if (!world.until([] { return Module::IsOpenModule("LoginModule"); }, 60)) return 1;
  auto account = make<UserVO>();
  account->username = "demo";
  // Both places hold the same account object, and are filled before the connection is made.
  the<LoginInfoCache>().loginAccount = the<LoginInfoCache>().serverAccount = account;
  the<GameSocket>().connect();
  if (!world.until([] { return Module::IsOpenModule("MainScreenModule"); })) return 1;
  world.run(3);

  Engine& engine = world.client().engine;
  // The window is opened only now, so neither the login nor the opening of the screen is painted
  // or measured.
  engine.openWindow("main screen");
  engine.draws = true;
  FrameTimes times = measureFrames(150, [&] { world.frame(); });
  times.print(fmt::format("the main screen, {} draw calls, {:.0f} MB in use", engine.painter().frame().batches.size(),
                          device::memory().total / 1e6));
  times.printAgainstFloor();
}
