#pragma once
#include <bit>
#include <cstdint>
#include <span>
#include <string>

#include "base/FormatError.h"

// Takes numbers and texts off the front of bytes that someone else holds. Integers are big-endian, as they travel.
// Reading past the end throws a FormatError.
class ByteReader {
 public:
  explicit ByteReader(std::span<const uint8_t> bytes) : bytes_(bytes) {}

  size_t left() const { return bytes_.size(); }
  std::span<const uint8_t> rest() const { return bytes_; }

  std::span<const uint8_t> readBytes(size_t count) {
    if (count > left()) throw FormatError("the data ends too early");
    auto taken = bytes_.first(count);
    bytes_ = bytes_.subspan(count);
    return taken;
  }
  std::string readText(size_t length) {
    auto bytes = readBytes(length);
    return std::string(bytes.begin(), bytes.end());
  }
  uint8_t readByte() { return readBytes(1)[0]; }
  int readInt() { return static_cast<int>(readBigEndian<uint32_t>()); }
  double readDouble() { return std::bit_cast<double>(readBigEndian<uint64_t>()); }

 private:
  template <class T>
  T readBigEndian() {
    T number = 0;
    for (uint8_t byte : readBytes(sizeof(T))) number = number << 8 | byte;
    return number;
  }

  std::span<const uint8_t> bytes_;
};
