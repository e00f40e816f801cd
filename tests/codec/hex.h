#pragma once
#include "base/Value.h"

// "06 01" → its bytes, so that a test shows what travels.
inline Bytes hex(std::string_view digits) {
  Bytes bytes;
  int half = 0, count = 0;
  for (char c : digits) {
    if (c == ' ') continue;
    half = half << 4 | (c <= '9' ? c - '0' : c - 'A' + 10);
    if (++count % 2 == 0) bytes.push_back(static_cast<uint8_t>(half));
  }
  return bytes;
}
inline Bytes bytesOf(std::string_view text) { return Bytes(text.begin(), text.end()); }
