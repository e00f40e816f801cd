#pragma once
#include <functional>
#include <optional>
#include <system_error>

#include "base/Errors.h"
#include "device/Files.h"

// What goes wrong with a store's file is reported, and stops nobody.
inline void carefully(const std::string& path, const std::function<void()>& call) {
  try {
    call();
  } catch (const std::exception& error) {
    reportProblem(path + ": " + error.what());
  }
}

// None when there is none yet, or only another user can read it, who once ran the program in this home: it may be
// replaced. Throws when it can't be read just now: replaced, it would be lost.
inline std::optional<Bytes> readIfAny(const std::string& path) try {
  return files::read(path);
} catch (const std::system_error& error) {
  if (error.code() == std::errc::no_such_file_or_directory || error.code() == std::errc::permission_denied) return {};
  throw;
}
