#pragma once
#include "base/Scope.h"
#include "base/Value.h"

// Plain HTTP. Each request is answered exactly once, at a later turn of the loop, however long the server takes; never
// once the scope has ended, which also closes the connection. A GET follows up to five redirects.
//
//   http::get("http://host/path", {{"a", "1"}}, scope_, [](http::Response response) { … });
namespace http {
using Form = std::vector<std::pair<std::string, std::string>>;

struct Response {
  std::string error;  // why it failed, a refusing status included; empty when all went well
  int status = 0;     // 0 when no answer came
  Bytes body;         // of a failed request whatever has come
  std::string text() const { return {body.begin(), body.end()}; }
};
using Done = std::function<void(Response)>;

struct Watch {
  std::function<void()> open;                                   // the answer begins
  std::function<void(int64_t loaded, int64_t total)> progress;  // in bytes; the total is 0 while unknown
};

void get(const std::string& url, const Form& form, Scope& scope, Done done, Watch watch = {});
void post(const std::string& url, const Form& form, Scope& scope, Done done, Watch watch = {});
void post(const std::string& url, const std::string& text, const std::string& contentType, Scope& scope, Done done,
          Watch watch = {});

std::string encode(const Form& form);  // name=value&…
std::string encode(std::string_view text);
}  // namespace http
