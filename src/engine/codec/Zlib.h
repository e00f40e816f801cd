#pragma once
#include <span>

#include "base/Value.h"

namespace zlib {

// A whole zlib stream; what follows it is ignored. Throws a FormatError for anything else and for more than `limit`
// bytes.
Bytes inflate(std::span<const uint8_t> packed, size_t limit = 256 << 20);
Bytes deflate(std::span<const uint8_t> bytes, int level = 6);

}  // namespace zlib
