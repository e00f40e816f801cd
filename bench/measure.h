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
