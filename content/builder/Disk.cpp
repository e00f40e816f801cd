/*
 * Reads and writes whole files, throwing on failure, and hashes text with 64-bit FNV-1a.
 */
#include "builder/Disk.h"

#include <fstream>
#include <stdexcept>

std::string disk::readText(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  std::string text{std::istreambuf_iterator<char>(file), {}};
  if (!file.is_open() || file.bad()) throw std::runtime_error("can't read " + path.string());
  return text;
}

void disk::write(const fs::path& path, std::span<const uint8_t> bytes) {
  fs::create_directories(path.parent_path());
  fs::path half = path;
  // The bytes go to a sibling file first, so a failed write leaves the file at path as it was.
  half += ".part";
  {
    std::ofstream file(half, std::ios::binary);
    file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    // Closing flushes the buffer, so the check below catches errors of the last bytes too.
    file.close();
    if (!file) throw std::runtime_error("can't write " + path.string());
  }
  fs::rename(half, path);
}

void disk::write(const fs::path& path, const std::string& text) {
  write(path, std::span(reinterpret_cast<const uint8_t*>(text.data()), text.size()));
}

std::string disk::hash(std::string_view text) {
  uint64_t sum = 0xcbf29ce484222325;
  // Overflow wraps, since sum is unsigned.
  for (unsigned char byte : text) sum = (sum ^ byte) * 0x100000001b3;
  char digits[17];
  std::snprintf(digits, sizeof digits, "%016llx", static_cast<unsigned long long>(sum));
  return digits;
}
