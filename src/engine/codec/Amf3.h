#pragma once
#include <span>

#include "base/Value.h"

// How values travel between the servers and us. Records go under the alias that RecordTypes gives them; an object whose
// alias is unknown becomes a Map that keeps it, and goes out again as it came.
namespace amf3 {

Bytes encode(const Value& value);
void encode(const Value& value, Bytes& out);  // added at the end

// One value from the front of the bytes. It nests at most 100 deep and takes at most `limit` bytes of memory, counted
// as if nothing in it were shared. Beyond that, as for all that is no such value, a FormatError is thrown.
Value decode(std::span<const uint8_t> bytes, size_t limit = 256 << 20);

}  // namespace amf3
