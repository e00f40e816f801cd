#pragma once
#include <string>
#include <string_view>

namespace md5 {
std::string hex(std::string_view text);  // the digest as 32 lower-case digits
}
