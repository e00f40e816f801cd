/*
 * Keeps timers by id, and at each turn first collects the due ones, then calls them, so a callback
 * may add or cancel timers without disturbing the walk. `Timer` puts a repeating entry without end
 * on top, bound to a scope of its own, and does its own counting.
 */
#include "base/Timers.h"

#include <algorithm>

#include "base/Errors.h"
#include "base/EventLoop.h"

TimerId Timers::after(double ms, Scope& scope, std::function<void()> call) {
  return add(ms, 0, 1, scope, std::move(call));
}

TimerId Timers::every(double ms, Scope& scope, std::function<void()> call, int times) {
  return add(ms, std::max(ms, 1.0), times, scope, std::move(call));
}

TimerId Timers::add(double ms, double interval, int times, Scope& scope, std::function<void()> call) {
  Callback<> held(scope, std::move(call));
  if (!held) return 0;
  // Past the highest id the count wraps around, and 0 means none.
  if (++last_ == 0) ++last_;
  entries_.emplace(last_, Entry{clock_.now() + std::max(ms, 0.0), interval, times, std::move(held)});
  return last_;
}

void Timers::cancel(TimerId id) { entries_.erase(id); }

void Timers::turn() {
  double now = clock_.now();
  std::vector<std::pair<double, TimerId>> due;
  for (auto entry = entries_.begin(); entry != entries_.end();) {
    // Its scope has ended, so the entry goes without a call.
    if (!entry->second.call) {
      entry = entries_.erase(entry);
      continue;
    }
    if (entry->second.due <= now) due.emplace_back(entry->second.due, entry->first);
    ++entry;
  }
  std::sort(due.begin(), due.end());
  for (auto [at, id] : due) {
    auto found = entries_.find(id);
    if (found == entries_.end()) continue;  // cancelled by one before it
    Entry& entry = found->second;
    // A copy, as the entry may be erased below or by the callback itself.
    Callback<> call = entry.call;
    if (entry.interval > 0 && entry.left != 1) {
      if (entry.left > 1) entry.left--;
      // With an interval of 100, a timer due at 100 but served at 350 is next due at 350, not 200.
      entry.due = std::max(entry.due + entry.interval, now);  // a late timer doesn't catch up in a burst
    } else {
      entries_.erase(found);
    }
    guarded("timer", [&] { call(); });
  }
}

void Timer::start() {
  if (running()) return;
  id_ = timers().every(ms_, scope_, [this] { tick(); });
}

void Timer::stop() {
  if (id_) timers().cancel(id_);
  id_ = 0;
}

void Timer::reset() {
  stop();
  count_ = 0;
}

void Timer::tick() {
  count_++;
  bool last = times_ && count_ >= times_;
  // Stopped before the callbacks run, so that either of them can start it again.
  if (last) stop();
  auto tick = tick_, end = end_;  // either may end this timer
  if (tick) tick();
  if (last && end) end();
}
