/*
 * Passes calls to the native function installed under a name, and statuses from there to
 * listeners. Calls answer at once, while `report` sends through a timer.
 */
#include "device/Extensions.h"

#include "base/EventLoop.h"

void Extensions::report(const std::string& extension, Status status) {
  // Shared, so that the status outlives this call until the timer has run.
  auto held = Value::handle(make<Status>(std::move(status)));
  timers().after(0, scope_, [this, extension, held] { events_.send(extension, held); });
}

Value Extensions::call(const std::string& extension, const std::string& function, const List& arguments) {
  auto found = installed_.find(extension);
  // A missing extension gives null silently; one that throws is also reported.
  if (found == installed_.end()) return {};
  try {
    return found->second(function, arguments);
  } catch (const std::exception&) {  // its text isn't told: it may repeat an argument, which may be a secret
    reportProblem("不支持这个平台! " + extension + " " + function);
    return {};
  }
}

void Extensions::listen(const std::string& extension, Scope& scope, std::function<void(const Status&)> listener) {
  // Must unpack the same type that `report` wraps.
  events_.listen(extension, scope, [listener](auto& event) { listener(*event.data.template object<Status>()); });
}
