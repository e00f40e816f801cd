/*
 * Checks timers, scopes and events against a clock that moves only by hand. The fixture advances
 * the time and then gives the loop one turn, so a test decides which callbacks are due together.
 * Callbacks write to a log, whose order is what most tests compare.
 */
#include <gmock/gmock.h>

#include "base/EventLoop.h"
#include "base/Events.h"

using testing::ElementsAre;

struct TimeTest : testing::Test {
  EventLoop loop;
  Scope scope;
  std::vector<std::string> log;
  TimeTest() { loop.clock.setByHand(0); }
  void pass(double ms) {
    loop.clock.advance(ms);
    loop.turn();
  }
  auto note(std::string text) {
    return [this, text] { log.push_back(text); };
  }
};

TEST_F(TimeTest, NothingCallsBackAfterItsScopeHasEnded) {
  auto held = make<int>(1);
  timers().after(10, scope, [held] { FAIL(); });
  auto asker = std::make_unique<Scope>();
  // Both timers of this scope fall due in the same turn; the first ends the scope, so the second
  // must stay silent although its time has come.
  timers().after(10, *asker, [&] { asker.reset(); });  // ends its own scope while it runs
  timers().after(10, *asker, [] { FAIL(); });
  scope.end();
  EXPECT_EQ(held.use_count(), 1) << "what a callback holds goes with its scope";
  pass(10);
  EXPECT_FALSE(asker);
  EXPECT_EQ(timers().after(0, scope, [] {}), 0u) << "an ended scope asks for nothing more";
}

TEST_F(TimeTest, TimersRunInTheOrderOfTheirTime) {
  timers().after(20, scope, note("b"));
  // Asked for later but due earlier, so it has to run first within the single turn of pass(30).
  timers().after(10, scope, [this] {
    log.push_back("a");
    // Due at once, yet it waits for the next turn; otherwise a callback that keeps asking for 0 ms
    // could hold a turn forever.
    timers().after(0, scope, note("next turn"));
  });
  auto cancelled = timers().after(15, scope, note("never"));
  timers().cancel(cancelled);
  pass(30);
  EXPECT_THAT(log, ElementsAre("a", "b"));
  pass(0);
  EXPECT_THAT(log, ElementsAre("a", "b", "next turn"));
}

TEST_F(TimeTest, ARepeatingTimerCountsStopsAndStartsAgain) {
  Timer timer(1000, 3);
  timer.onTick(note("tick"));
  timer.onEnd(note("end"));
  timer.start();
  pass(1000);
  // Stopping keeps the count at 1 and the 5000 ms in between add nothing. After the restart two
  // more ticks make three, so the last pass finds the timer ended.
  timer.stop();
  pass(5000);
  EXPECT_EQ(timer.count(), 1);
  timer.start();
  pass(1000);
  pass(1000);
  pass(1000);
  EXPECT_THAT(log, ElementsAre("tick", "tick", "tick", "end"));
  EXPECT_FALSE(timer.running());
}

TEST_F(TimeTest, ListenersHearByPriorityAndMayLeaveMeanwhile) {
  EventSource source;
  Scope leaving;
  source.listen("x", scope, [&](auto&) { log.push_back("low"); });
  source.listen(
      "x", scope,
      [&](auto& event) {
        log.push_back("high");
        event.defaultPrevented = true;
        // The listener in this scope has not been reached yet and must not hear the event any
        // more, while the one added next must not hear it yet.
        leaving.end();
        source.listen("x", scope, [&](auto&) { log.push_back("late"); });
      },
      5);
  source.listen("x", leaving, [&](auto&) { log.push_back("gone"); });
  // False because a listener set defaultPrevented.
  EXPECT_FALSE(source.send("x"));
  EXPECT_THAT(log, ElementsAre("high", "low"));
}
