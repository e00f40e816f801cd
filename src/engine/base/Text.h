#pragma once
#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// UTF-8 texts. Lengths, cuts and limits count 16-bit units, as the servers do.
namespace text {
std::string_view trim(std::string_view text);
std::vector<std::string> split(std::string_view text, std::string_view separator);  // an empty text has one empty part
std::string join(const std::vector<std::string>& parts, std::string_view separator);
std::string replaceFirst(std::string text, std::string_view from, std::string_view to);
std::string replaceAll(std::string text, std::string_view from, std::string_view to);

size_t length(std::string_view text);
std::string cut(std::string_view text, size_t start, size_t count = std::string::npos);  // never half a character

std::u32string decode(std::string_view text);  // what is no UTF-8 becomes U+FFFD
std::string encode(std::u32string_view characters);
void append(std::string& text, char32_t character);

// Bytes seen as a text, in the same memory.
inline std::string_view view(std::span<const uint8_t> bytes) {
  return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}
}  // namespace text
