#pragma once
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <vector>

// Milliseconds of the fastest call within about a second: the machines are noisy.
template <class Call>
double fastest(Call&& call) {
  using Clock = std::chrono::steady_clock;
  double best = 1e9;
  for (auto end = Clock::now() + std::chrono::seconds(1); Clock::now() < end;) {
    auto start = Clock::now();
    call();
    best = std::min(best, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
  }
  return best;
}

inline double milliseconds(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

// Milliseconds that this thread has been at work, whatever others do meanwhile.
inline double cpuTime() { return milliseconds(CLOCK_THREAD_CPUTIME_ID); }
