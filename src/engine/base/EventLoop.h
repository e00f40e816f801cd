#pragma once
#include <mutex>
#include <random>

#include "base/Timers.h"

// The main thread's turn: time, timers, and what other threads and the system hand in. One runs at a time;
// `timers()` and `now()` are doors to it.
class EventLoop {
 public:
  EventLoop();
  ~EventLoop();
  EventLoop(const EventLoop&) = delete;
  static EventLoop& current();

  Clock clock;
  Timers timers{clock};
  std::function<double()> random;  // uniform, from 0 to below 1; a test may replace it
  void seed(uint64_t value) { engine_.seed(value); }

  // From any thread: runs at the next turn of the main thread, in order.
  void post(std::function<void()> call);

  // Something that must be asked at every turn, such as the sockets.
  void addPoll(Scope& scope, std::function<void()> poll);

  void turn();

  // Something is under way outside this thread: a read, a message to the worker, bytes on a loopback socket. A test
  // turns the clock only while nothing is.
  class Work {
   public:
    Work();
    ~Work();
    Work(const Work&) = delete;
  };
  static void addWork(int64_t change);  // from any thread
  bool idle();

 private:
  std::mutex mutex_;
  std::vector<std::function<void()>> posted_;
  std::vector<Callback<>> polls_;
  std::mt19937_64 engine_;
};

Timers& timers();
double now();       // ms since the start
double epochNow();  // ms since 1970
