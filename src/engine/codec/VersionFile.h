#pragma once
#include <span>

#include "base/Value.h"

// "version.dat", and "update.dat", which also lists the files of an update; content/FORMATS.md tells their form.
struct VersionFile {
  int version = 0;  // in hundredths
  std::string buildTime;
  std::vector<std::string> entries{};  // "ui\Rank.bxa?STAMP&SIZE"

  // Both throw a FormatError for what is no such file.
  static VersionFile readHeader(std::span<const uint8_t> file);
  static VersionFile readList(std::span<const uint8_t> file);
  Bytes header() const;
  Bytes list() const;

  std::string text() const;  // "1.05"
};
