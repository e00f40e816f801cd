/*
 * One scope stands for the journey: it holds the time limit and the ear for a refusal. Whichever
 * end comes first takes the scope away, so a later endTravel does nothing.
 */
#include "quick/travel.h"

#include "base/EventLoop.h"
#include "model/AccountData.h"
#include "model/Cmd.h"
#include "model/refusal.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

namespace {
constexpr double longestTravel = 20'000;  // ms; then the server won't take him there any more

struct Travel : AccountData {
  std::unique_ptr<Scope> underWay;
  void resetAccount() override { underWay.reset(); }
};
}  // namespace

void Quick::travelTo(const std::string& server) {
  if (!the<GameSocket>().sendDataWithSequence(Cmd::ENTER_SERVER, server)) return;
  showBusy(true, "random", 0);
  // A second journey replaces the scope, and the first one's time limit goes with it.
  the<Travel>().underWay = std::make_unique<Scope>();
  timers().after(longestTravel, *the<Travel>().underWay, endTravel);
  Module::Listen(*the<Travel>().underWay, {NativeEvent::SERVER_REFUSED, endTravel});
}

void Quick::endTravel() {
  if (std::exchange(the<Travel>().underWay, nullptr)) hideBusy();
}
