#pragma once
#include <chrono>
#include <thread>

#include "base/EventLoop.h"

// Serves sockets, files and timers without drawing, while `busy` holds and for `ms` of real time at most. Never from
// within a turn of the loop.
inline void turnWhile(const std::function<bool()>& busy, int ms) {
  auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(ms);
  while (busy() && std::chrono::steady_clock::now() < end) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    EventLoop::current().turn();
  }
}
