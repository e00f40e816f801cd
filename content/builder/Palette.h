#pragma once
#include <string>
#include <string_view>

// The colours of the game. Sources name them ("green", "gold") or write "#rrggbb".
namespace palette {
std::string hex(std::string_view color);  // "#rrggbb"; throws for an unknown name
int number(std::string_view color);       // 0xRRGGBB
std::string mix(std::string_view from, std::string_view to, double share);
std::string light(std::string_view color, double share);  // toward white, below 0 toward black; as rich as before
}  // namespace palette
