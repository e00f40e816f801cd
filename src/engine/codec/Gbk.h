#pragma once
#include <string>
#include <string_view>

// The Chinese encoding in which names are counted: two bytes a character, one for Latin letters and digits.
namespace gbk {
std::string encode(std::string_view utf8);  // a character that GBK lacks becomes "?"
std::string decode(std::string_view gbk);   // half a character, as a cut leaves it, is dropped
}  // namespace gbk
