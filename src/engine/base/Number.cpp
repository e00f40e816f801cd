/*
 * Reads, writes and rounds numbers. toInt passes the result of toReal to wrapToInt, so a text that
 * is no number becomes NaN and then 0.
 */
#include "base/Number.h"

#include <charconv>
#include <cmath>
#include <cstdlib>

#include "base/Text.h"

namespace number {

double toReal(std::string_view text) {
  text = text::trim(text);
  if (text.empty()) return 0;
  if (text.front() == '+') text.remove_prefix(1);
  double value = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error == std::errc::result_out_of_range) return std::strtod(std::string(text).c_str(), nullptr);  // 0 or infinite
  // The whole text has to be used up: "12px" is NaN.
  return error == std::errc() && end == text.data() + text.size() ? value : std::nan("");
}

int toInt(std::string_view text) { return wrapToInt(toReal(text)); }

std::string toText(double value) {
  if (std::isnan(value)) return "NaN";
  if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
  // Catches -0 as well, which would otherwise print its sign.
  if (value == 0) return "0";
  char digits[32];
  bool plain = std::abs(value) < 1e21 && std::abs(value) >= 1e-6;
  if (!plain) {
    auto end = std::to_chars(digits, digits + sizeof digits, value, std::chars_format::scientific).ptr;
    return std::string(digits, end);
  }
  auto end = std::to_chars(digits, digits + sizeof digits, value, std::chars_format::fixed).ptr;
  return std::string(digits, end);
}

int wrapToInt(double value) {
  if (!std::isfinite(value)) return 0;
  // The remainder is smaller than 2^32 in size, so it fits int64_t, and the uint32_t cast folds
  // it: 4294967295 becomes -1.
  double wrapped = std::fmod(std::trunc(value), 4294967296.0);
  return static_cast<int>(static_cast<uint32_t>(static_cast<int64_t>(wrapped)));
}

double floorHundredths(double value) { return std::floor(value * 100) / 100; }

// Halves go up, also below zero: 2.5 gives 3 and -2.5 gives -2.
int roundHalfUp(double value) { return wrapToInt(std::floor(value + 0.5)); }

}  // namespace number
