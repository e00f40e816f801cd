#pragma once
#include <fmt/format.h>

#include <optional>

#include "base/Value.h"

// Ends the scene with a text that says what was there instead.
template <class... Args>
[[noreturn]] void fail(fmt::format_string<Args...> format, Args&&... args) {
  throw std::runtime_error(fmt::format(format, std::forward<Args>(args)...));
}

// What follows a command's name, taken from left to right. An argument that is missing and has no default, or that is
// of the wrong kind, fails the scene; so does one that the command leaves over.
class Arguments {
 public:
  explicit Arguments(std::string_view text);

  bool empty() const { return rest_.empty(); }
  bool take(std::string_view words);  // only if they come next
  std::string word();
  double number(std::optional<double> otherwise = {});
  double seconds(std::optional<double> otherwise = {});  // not negative
  int integer(std::optional<int> otherwise = {});
  std::string rest();  // may be empty
  Value json();        // the rest; null when there is none

 private:
  std::string_view rest_;
};
