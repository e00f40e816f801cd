#pragma once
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

// Milliseconds a call, over as many calls: for frames, whose drawing goes on while the next one is made.
template <class Call>
double average(int calls, Call&& call) {
  using Clock = std::chrono::steady_clock;
  call();
  auto start = Clock::now();
  for (int i = 0; i < calls; i++) call();
  return std::chrono::duration<double, std::milli>(Clock::now() - start).count() / calls;
}
