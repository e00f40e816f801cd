#include "base/Errors.h"

#include <cxxabi.h>
#include <execinfo.h>

#include <cstdio>
#include <cstdlib>
#include <exception>
#include <typeinfo>

namespace {
std::function<void(const ErrorReport&)> reporter;

std::string currentTypeName() {
  const std::type_info* type = abi::__cxa_current_exception_type();
  if (!type) return "Error";
  int status = 0;
  char* plain = abi::__cxa_demangle(type->name(), nullptr, nullptr, &status);
  std::string name = plain ? plain : type->name();
  std::free(plain);
  return name;
}

std::string stackText() {
  void* frames[24];
  int count = backtrace(frames, 24);
  char** lines = backtrace_symbols(frames, count);
  std::string stack;
  for (int i = 2; lines && i < count; i++) stack += std::string(lines[i]) + "\n";
  std::free(lines);
  return stack;
}

void deliver(const ErrorReport& report) {
  if (!reporter) {
    debugLine((report.name.empty() ? "" : "error in " + report.where + ": " + report.name + ": ") + report.message);
    return;
  }
  try {
    reporter(report);
  } catch (const std::exception& error) {  // the reporter itself failed: say so and go on
    debugLine("error while reporting " + report.message + ": " + error.what());
  }
}
}  // namespace

void onError(std::function<void(const ErrorReport&)> call) { reporter = std::move(call); }

ErrorReport currentError(const char* where) {
  ErrorReport report{where, currentTypeName(), "", stackText()};
  try {
    throw;
  } catch (const std::exception& error) {
    report.message = error.what();
  } catch (...) {
    report.message = "unknown";
  }
  return report;
}

void reportError(const char* where) { deliver(currentError(where)); }

void reportProblem(const std::string& message) { deliver({"", "", message, ""}); }

void debugLine(const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); }
