#pragma once
#include <stdexcept>
#include <string>

// What is wrong in a source that people write, with its place.
struct SourceError : std::runtime_error {
  SourceError(const std::string& place, const std::string& message) : std::runtime_error(place + ": " + message) {}
};
