/*
 * Spreads indexed calls over threads that draw the next index from one shared counter, with the
 * calling thread working too, and returns once all have joined.
 */
#pragma once
#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

// Runs call(0) … call(count - 1) on several threads. The first error is thrown again here.
template <class Call>
void parallel(size_t count, Call&& call) {
  std::atomic<size_t> next = 0;
  std::exception_ptr error;
  std::mutex mutex;
  auto work = [&] {
    for (size_t i; (i = next++) < count;) {
      try {
        call(i);
      } catch (...) {
        std::lock_guard lock(mutex);
        if (!error) error = std::current_exception();
        // Raises the counter to its end, so the other threads stop after the call they are in.
        next = count;
      }
    }
  };
  std::vector<std::thread> threads;
  for (size_t i = 1; i < std::min<size_t>(count, std::thread::hardware_concurrency()); ++i) threads.emplace_back(work);
  work();
  for (std::thread& thread : threads) thread.join();
  if (error) std::rethrow_exception(error);
}
