#pragma once
#include "base/Timers.h"

// The server's time, counted on from its last answer: it drives every clock of the screens, once a second.
class ServerClock {
 public:
  void set(double serverTime);  // 0 when the answer was none: the time that we have goes on
  void stop();

 private:
  void tick();

  double answered_ = 0, measured_ = 0;  // server time of the last answer; our own time of the last tick
  TimerId timer_ = 0;
  Scope scope_;
};
