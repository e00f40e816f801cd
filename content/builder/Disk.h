#pragma once
#include <filesystem>
#include <span>
#include <string>

#include "base/Value.h"

namespace disk {
namespace fs = std::filesystem;

std::string readText(const fs::path& path);                        // throws when it can't be read
void write(const fs::path& path, std::span<const uint8_t> bytes);  // makes its folders; never leaves half a file
void write(const fs::path& path, const std::string& text);
std::string hash(std::string_view text);  // 16 digits; the same text has the same hash on every machine
}  // namespace disk
