#pragma once
#include <cstdint>

namespace amf3 {
// The byte that each value begins with.
enum Marker : uint8_t { Undefined, Null, False, True, Integer, Real, Text, OldXml, Time, Array, Object, Xml, Binary };
}  // namespace amf3
