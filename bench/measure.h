#pragma once
#include <ctime>

#include <algorithm>
#include <chrono>
#include <cstdio>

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

// Milliseconds that this thread has been at work, whatever others do meanwhile.
inline double cpuTime() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

// A frame's share of many, since its drawing goes on while the next one is made.
struct FrameTime {
  double whole = 0, cpu = 0;  // milliseconds; cpu is the calling thread's
};
template <class Call>
FrameTime average(int frames, Call&& frame) {
  using Clock = std::chrono::steady_clock;
  for (int i = 0; i < 10; i++) frame();
  auto start = Clock::now();
  double cpu = cpuTime();
  for (int i = 0; i < frames; i++) frame();
  cpu = cpuTime() - cpu;
  return {std::chrono::duration<double, std::milli>(Clock::now() - start).count() / frames, cpu / frames};
}
