#pragma once
#include <map>

#include "base/Clock.h"
#include "base/Scope.h"

using TimerId = unsigned;  // 0 is none

class Timers {
 public:
  explicit Timers(const Clock& clock) : clock_(clock) {}

  TimerId after(double ms, Scope& scope, std::function<void()> call);                 // 0 ms is the next turn
  TimerId every(double ms, Scope& scope, std::function<void()> call, int times = 0);  // 0 times is without end
  void cancel(TimerId id);
  bool running(TimerId id) const { return entries_.contains(id); }

  // Calls whatever is due, in the order of its time. What they start runs at the next turn at the earliest.
  void turn();

 private:
  struct Entry {
    double due, interval;
    int left;
    Callback<> call;
  };
  TimerId add(double ms, double interval, int times, Scope& scope, std::function<void()> call);

  const Clock& clock_;
  std::map<TimerId, Entry> entries_;
  TimerId last_ = 0;
};

// A repeating timer that can be stopped and started again, and counts its ticks.
class Timer {
 public:
  Timer(double ms, int times = 0) : ms_(ms), times_(times) {}
  ~Timer() { stop(); }
  Timer(const Timer&) = delete;

  void onTick(std::function<void()> call) { tick_ = std::move(call); }
  void onEnd(std::function<void()> call) { end_ = std::move(call); }  // after the last of `times` ticks
  void start();
  void stop();
  void reset();  // stop, and count from 0
  int count() const { return count_; }
  bool running() const { return id_ != 0; }

 private:
  void tick();

  double ms_;
  int times_, count_ = 0;
  std::function<void()> tick_, end_;
  TimerId id_ = 0;
  Scope scope_;
};
