#pragma once
#include <map>

#include "base/Events.h"

// The one door to native code that is no part of this program: the stores' SDKs, analytics, toasts, vibration. A
// platform installs what it has before the start; a desktop has nothing. All of it is for the main thread.
//
//   the<Extensions>().call("cn.zantzant.ane.Toast", "toastLong", {"…"});
class Extensions {
 public:
  struct Status {
    std::string type;
    int code = 0;
    Value data;
  };
  using Native = std::function<Value(const std::string& function, const List& arguments)>;

  // The platform's side. A status is heard at a later turn of the loop, never inside a call.
  void install(const std::string& extension, Native native) { installed_[extension] = std::move(native); }
  void report(const std::string& extension, Status status);

  // The result of the function; null when the extension is missing or fails.
  Value call(const std::string& extension, const std::string& function, const List& arguments = {});
  void listen(const std::string& extension, Scope& scope, std::function<void(const Status&)> listener);

 private:
  std::map<std::string, Native> installed_;
  EventSource events_;
  Scope scope_;
};
