#pragma once
#include <algorithm>
#include <string>

#include "base/Errors.h"
#include "base/Scope.h"
#include "base/Value.h"

// One who tells others what happens to it: listeners by priority (higher first), then in the order in which they came.
// They may be added and removed while an event is under way; those added meanwhile hear the next one.
class EventSource {
 public:
  struct Event {
    std::string type;
    Value data;
    bool defaultPrevented = false;
  };
  using Listener = std::function<void(Event&)>;

  void listen(const std::string& type, Scope& scope, Listener listener, int priority = 0) {
    std::erase_if(entries_, [](const Entry& entry) { return !entry.call; });
    auto place = std::find_if(entries_.begin(), entries_.end(), [&](const Entry& e) { return e.priority < priority; });
    entries_.insert(place, Entry{type, priority, Callback<Event&>(scope, std::move(listener))});
  }

  // False when a listener has prevented the default.
  bool send(const std::string& type, const Value& data = {}) {
    Event event{type, data};
    auto entries = entries_;
    for (const Entry& entry : entries)
      if (entry.type == type) guarded("event", [&] { entry.call(event); });
    return !event.defaultPrevented;
  }

 private:
  struct Entry {
    std::string type;
    int priority;
    Callback<Event&> call;
  };
  std::vector<Entry> entries_;
};
