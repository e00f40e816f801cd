#include "base/Errors.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <cstdio>
#include <cstdlib>
#include <exception>
#include <typeinfo>

namespace {
std::function<void(const ErrorReport&)> reporter;

// Where this thread has last thrown. By the time of the catch, that stack is unwound.
thread_local void* thrownFrames[24];
thread_local int thrownDepth = 0;

std::string demangled(const char* symbol) {
  int status = 0;
  char* plain = abi::__cxa_demangle(symbol, nullptr, nullptr, &status);
  std::string name = plain ? plain : symbol;
  std::free(plain);
  return name;
}

std::string currentTypeName() {
  const std::type_info* type = abi::__cxa_current_exception_type();
  return type ? demangled(type->name()) : "Error";
}

// A function without a public name shows as an offset into its file, for addr2line.
std::string stackText() {
  std::string stack;
  for (int i = 1; i < thrownDepth; i++) {
    const char* call = static_cast<char*>(thrownFrames[i]) - 1;  // the return address may lie beyond the function
    Dl_info place{};
    if (!dladdr(call, &place)) continue;
    char offset[24];
    std::snprintf(offset, sizeof offset, "+%#tx", call - static_cast<char*>(place.dli_fbase));
    std::string name = place.dli_sname ? demangled(place.dli_sname) : "";
    if (name == "__cxa_throw") continue;  // the sanitizer's `backtrace` adds a frame before it
    stack +=
        (name.empty() ? place.dli_fname + std::string(offset) : name.substr(0, std::min<size_t>(name.find('('), 160))) +
        "\n";
  }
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

// Every `throw` calls this function of the C++ runtime. Ours notes the stack and hands on.
extern "C" void noteThrow(void* exception, void* type, void (*destroy)(void*)) asm("__cxa_throw");
extern "C" void noteThrow(void* exception, void* type, void (*destroy)(void*)) {
  static const auto original = reinterpret_cast<decltype(&noteThrow)>(dlsym(RTLD_NEXT, "__cxa_throw"));
  thrownDepth = backtrace(thrownFrames, std::size(thrownFrames));
  original(exception, type, destroy);
}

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
