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

// Milliseconds that this thread has been at work, whatever others do meanwhile.
inline double cpuTime() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

// What one of many frames takes, since its drawing goes on while the next one is made.
struct FrameTime {
  double whole = 0;  // milliseconds, on the average
  double cpu = 0;    // of the calling thread, in the middle one
};
template <class Call>
FrameTime measureFrames(int frames, Call&& frame) {
  using Clock = std::chrono::steady_clock;
  for (int i = 0; i < 10; i++) frame();
  std::vector<double> cpu;
  auto start = Clock::now();
  for (int i = 0; i < frames; i++) {
    double before = cpuTime();
    frame();
    cpu.push_back(cpuTime() - before);
  }
  double whole = std::chrono::duration<double, std::milli>(Clock::now() - start).count() / frames;
  std::nth_element(cpu.begin(), cpu.begin() + frames / 2, cpu.end());
  return {whole, cpu[frames / 2]};
}
