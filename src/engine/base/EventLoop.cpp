/*
 * Runs one turn at a time: timers first, then the polls, then the calls posted up to that point.
 * The constructor sets `running` and the destructor clears it; the free functions at the end reach
 * the loop through it, so they throw when there is none.
 */
#include "base/EventLoop.h"

#include <atomic>
#include <stdexcept>

#include "base/Errors.h"

namespace {
EventLoop* running = nullptr;
std::atomic<int64_t> work{0};
}  // namespace

EventLoop::EventLoop() : engine_(std::random_device{}()) {
  if (running) throw std::logic_error("an event loop runs already");
  random = [this] { return std::uniform_real_distribution<double>(0, 1)(engine_); };
  running = this;
}

EventLoop::~EventLoop() { running = nullptr; }

EventLoop& EventLoop::current() {
  if (!running) throw std::logic_error("no event loop runs");
  return *running;
}

void EventLoop::post(std::function<void()> call) {
  std::lock_guard lock(mutex_);
  posted_.push_back(std::move(call));
}

void EventLoop::addPoll(Scope& scope, std::function<void()> poll) { polls_.emplace_back(scope, std::move(poll)); }

void EventLoop::turn() {
  timers.turn();
  // By index and with a copy of each poll, because a poll may call addPoll and make the vector
  // reallocate.
  for (size_t i = 0; i < polls_.size(); i++) {
    auto poll = polls_[i];
    guarded("event", [&] { poll(); });
  }
  std::erase_if(polls_, [](const auto& poll) { return !poll; });
  std::vector<std::function<void()>> calls;
  {
    // Taken out under the lock but run without it: a call may post again, and that one waits for
    // the next turn.
    std::lock_guard lock(mutex_);
    calls.swap(posted_);
  }
  for (auto& call : calls) guarded("event", call);
}

EventLoop::Work::Work() { addWork(1); }
EventLoop::Work::~Work() { addWork(-1); }
void EventLoop::addWork(int64_t change) { work += change; }

bool EventLoop::idle() {
  std::lock_guard lock(mutex_);
  return posted_.empty() && work == 0;
}

Timers& timers() { return EventLoop::current().timers; }
double now() { return EventLoop::current().clock.now(); }
double epochNow() { return EventLoop::current().clock.epoch(); }
