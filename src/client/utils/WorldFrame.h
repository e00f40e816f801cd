#pragma once
#include <string>
#include <vector>

#include "base/Errors.h"
#include "base/EventLoop.h"

// Calls in the order of their registration, each under a name of its own. They may add and remove others while they
// run: a new one still has its turn; when one removes itself, the next is passed over until the following round.
template <class... Args>
class NamedCalls {
 public:
  bool has(std::string_view name) const {
    for (const Entry& entry : entries_)
      if (entry.name == name) return bool(entry.call);
    return false;
  }
  void add(std::string_view name, Scope& scope, std::function<void(Args...)> call) {
    remove(name);
    entries_.push_back({std::string(name), Callback<Args...>(scope, std::move(call))});
  }
  void remove(std::string_view name) {
    std::erase_if(entries_, [&](const Entry& entry) { return entry.name == name; });
  }
  void run(Args... args) {
    for (size_t i = 0; i < entries_.size(); i++) {
      auto call = entries_[i].call;
      if (call)
        guarded("frame", [&] { call(args...); });
      else
        entries_.erase(entries_.begin() + i--);  // its owner has ended
    }
  }

 private:
  struct Entry {
    std::string name;
    Callback<Args...> call;
  };
  std::vector<Entry> entries_;
};

// Who wants to be called once a frame, after it was drawn, or once a second with the server's time.
class WorldFrame {
 public:
  void addEnterFrame(std::string_view name, Scope& scope, std::function<void()> call) {
    if (!frames_.has(name)) frames_.add(name, scope, std::move(call));  // the first of a name stays
  }
  void removeEnterFrame(std::string_view name) { frames_.remove(name); }
  bool hasEnterFrame(std::string_view name) const { return frames_.has(name); }
  void onEnterFrame() {
    measure(now() / 1000);
    frames_.run();
  }

  void addClock(std::string_view name, Scope& scope, std::function<void(double serverTime)> call) {
    clocks_.add(name, scope, std::move(call));  // the last of a name stays
  }
  void removeClock(std::string_view name) { clocks_.remove(name); }
  void onClock(double serverTime = 0) { clocks_.run(serverTime); }

  double mFps = 0;  // measured over half a second

 private:
  void measure(double time) {
    double before = std::exchange(lastTime_, time);
    if (before == 0) return;  // the first frame
    measured_ += time - before;
    count_++;
    if (measured_ <= 0.5) return;
    mFps = count_ / measured_;
    measured_ = count_ = 0;
  }

  NamedCalls<> frames_;
  NamedCalls<double> clocks_;
  double lastTime_ = 0, measured_ = 0;  // seconds
  int count_ = 0;
};
