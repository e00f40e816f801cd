#include "bench/measure.h"
#include "pilot/World.h"
#include "pilot/find.h"

// From the start of the program to a login screen that can be touched: what is our own work, without the pauses and
// fades on the way, since time is turned by hand.
int main() {
  using Clock = std::chrono::steady_clock;
  auto start = Clock::now();
  World world({});
  world.client().engine.openWindow("start");
  world.client().engine.draws = true;
  bool reached = world.until(
      [] {
        auto button = find::byName("login_button");
        return button && find::at(find::middle(*button));
      },
      60);
  double whole = std::chrono::duration<double, std::milli>(Clock::now() - start).count();
  std::printf("%8.0f ms  of the main thread's work until the login screen%s\n", cpuTime(),
              reached ? "" : ", which never came");
  std::printf("%8.0f ms  in all, with the pictures that software draws\n", whole);
  return !reached;
}
