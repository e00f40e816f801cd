#pragma once
#include <cmath>

#include "base/Number.h"
#include "codec/Xml.h"

// Attributes of a package's XML. What is missing or no number is 0 or empty.
namespace match {
inline std::string textOf(const XmlElement& element, std::string_view name) {
  return std::string(element.attribute(name));
}

inline int intOf(const XmlElement& element, std::string_view name) { return number::toInt(element.attribute(name)); }

inline double realOf(const XmlElement& element, std::string_view name) {
  double value = number::toReal(element.attribute(name));
  return std::isfinite(value) ? value : 0;
}

inline int64_t toId(std::string_view text) {
  double value = number::toReal(text);
  return std::abs(value) < 1e18 ? static_cast<int64_t>(value) : 0;
}
inline int64_t idOf(const XmlElement& element, std::string_view name) { return toId(element.attribute(name)); }
}  // namespace match
