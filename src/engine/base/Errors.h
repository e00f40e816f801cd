#pragma once
#include <functional>
#include <string>

void reportError(const char* where);  // of the exception being handled

// Errors are caught where the outside enters: a message, a timer, a tap, a frame callback, a finished load. There they
// are reported, and the program goes on.
template <class Call>
void guarded(const char* where, Call&& call) {
  try {
    call();
  } catch (...) {
    reportError(where);
  }
}

struct ErrorReport {
  std::string where, name, message, stack;  // `name` is empty for a problem that stopped nothing
};
ErrorReport currentError(const char* where);                     // of the exception being handled
void onError(std::function<void(const ErrorReport&)> reporter);  // one for the program; without it errors go to stderr

void reportProblem(const std::string& message);  // something isn't as it should be, but the program can go on

// For developers, on standard error; apart from the client's log.
void debugLine(const std::string& line);
