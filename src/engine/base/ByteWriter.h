#pragma once
#include <bit>
#include <span>
#include <string_view>

#include "base/Value.h"

// Adds numbers and texts to the end of bytes that someone else holds. Integers are big-endian, as they travel.
class ByteWriter {
 public:
  explicit ByteWriter(Bytes& bytes) : bytes_(bytes) {}

  void writeBytes(std::span<const uint8_t> bytes) { bytes_.insert(bytes_.end(), bytes.begin(), bytes.end()); }
  void writeText(std::string_view text) { bytes_.insert(bytes_.end(), text.begin(), text.end()); }
  void writeByte(uint8_t byte) { bytes_.push_back(byte); }
  void writeInt(int number) { writeBigEndian(static_cast<uint32_t>(number)); }
  void writeDouble(double number) { writeBigEndian(std::bit_cast<uint64_t>(number)); }

 private:
  template <class T>
  void writeBigEndian(T number) {
    bytes_.resize(bytes_.size() + sizeof(T));
    for (auto byte = bytes_.rbegin(); number; number >>= 8) *byte++ = static_cast<uint8_t>(number);
  }

  Bytes& bytes_;
};
