/*
 * Counts the server's time on by what our own clock measures between two ticks, so a late tick
 * loses nothing, and asks the server again once more than ten minutes have been counted since its
 * last answer.
 */
#include "module/login/ServerClock.h"

#include "base/EventLoop.h"
#include "base/Slots.h"
#include "model/Cmd.h"
#include "socket/GameSocket.h"
#include "utils/Defined.h"
#include "utils/WorldFrame.h"

void ServerClock::set(double serverTime) {
  answered_ = serverTime;
  if (serverTime != 0) the<Defined>().serverTime = serverTime;
  measured_ = now();
  stop();
  timer_ = timers().every(1000, scope_, [this] { tick(); });
}

void ServerClock::stop() { timers().cancel(timer_); }

void ServerClock::tick() {
  constexpr double askAgainAfter = 600'000;
  double& serverTime = the<Defined>().serverTime;
  serverTime += now() - std::exchange(measured_, now());
  the<WorldFrame>().onClock(serverTime);
  if (serverTime - answered_ <= askAgainAfter) return;
  // Set before the answer is there, or each tick until then would ask again.
  answered_ = serverTime;
  the<GameSocket>().sendData(Cmd::CMD_HEART_BEAT);
}
