#pragma once
#include <functional>
#include <span>

#include "base/Value.h"

// The files of a ZIP archive, unpacked into memory. They must be stored or deflated and unfold to `largest` bytes at
// most; anything else throws a FormatError.
class ZipArchive {
 public:
  using Progress = std::function<void(size_t done, size_t total)>;  // in unpacked bytes, after each entry

  explicit ZipArchive(std::span<const uint8_t> archive, const Progress& progress = {}, size_t largest = 256 << 20);

  std::vector<std::string> names() const;  // in the archive's order
  bool has(std::string_view name) const { return find(name); }
  Bytes read(std::string_view name) const;  // throws when there is no such entry
  void remove(std::string_view name);       // and frees its bytes

 private:
  const Bytes* find(std::string_view name) const;

  std::vector<std::pair<std::string, Bytes>> entries_;
};
