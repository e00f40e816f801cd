#pragma once
#include <stdexcept>

// Bytes or a text from outside that are not what they should be.
struct FormatError : std::runtime_error {
  using std::runtime_error::runtime_error;
};
