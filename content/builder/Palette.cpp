/*
 * Resolves palette names and #rrggbb strings and derives new colours from them. All input goes
 * through hex, which throws for an unknown name. Mixed and lightened colours are written as
 * #rrggbb again, so a result can be passed straight back in.
 */
#include "builder/Palette.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>

namespace {
struct Named {
  std::string_view name, hex;
};
constexpr Named colors[] = {
    {"night", "#0b1830"},
    {"panel", "#14284a"},
    {"edge", "#2b4a7a"},
    {"green", "#1e9e5a"},
    {"gold", "#f5b83d"},
    {"red", "#e0483e"},
    {"blue", "#2f6fd0"},
    {"white", "#f2f6ff"},
    {"pale", "#9db2d0"},
    {"dim", "#5d7396"},
    {"black", "#000814"},
    {"grey", "#8794a8"},
    {"violet", "#8a56d8"},
    {"orange", "#ef8a32"},
    {"cyan", "#38b6d8"},
    {"silver", "#c9d4e4"},
    {"bronze", "#c4834e"},
    {"grass", "#2c8f4e"},
    {"skin", "#e8b48c"},
    {"ink", "#0b1830"},
    // Qualities 1 to 7.
    {"q1", "#8794a8"},
    {"q2", "#2fa866"},
    {"q3", "#2f7fe0"},
    {"q4", "#8a56d8"},
    {"q5", "#ef8a32"},
    {"q6", "#e0483e"},
    {"q7", "#f5c84d"},
    // What portraits and models have in common.
    {"skin0", "#f7d3b5"},
    {"skin1", "#ecbd94"},
    {"skin2", "#d89e70"},
    {"skin3", "#b7794c"},
    {"skin4", "#8c5936"},
    {"skin5", "#633f29"},
    {"hair0", "#231d20"},
    {"hair1", "#3f2a1e"},
    {"hair2", "#6d4629"},
    {"hair3", "#c79a52"},
    {"hair4", "#a9542a"},
    {"hair5", "#a3a9b3"},
    {"hair6", "#dfd3b4"},
    {"shirt0", "#c8342c"},
    {"shirt1", "#2a62c4"},
    {"shirt2", "#1c9a56"},
    {"shirt3", "#f0b93a"},
    {"shirt4", "#f2f4f8"},
    {"shirt5", "#1c2740"},
    {"shirt6", "#7a3fc0"},
    {"shirt7", "#ef8230"},
    {"shirt8", "#7fbce8"},
    {"shirt9", "#8f1f34"},
    {"shirt10", "#0f6b4a"},
    {"shirt11", "#e9e2cf"},
    {"trim0", "#f5b83d"},
    {"trim1", "#f2f6ff"},
    {"trim2", "#f2f6ff"},
    {"trim3", "#1f7a44"},
    {"trim4", "#1c2740"},
    {"trim5", "#f5b83d"},
    {"trim6", "#f2f6ff"},
    {"trim7", "#f2f6ff"},
    {"trim8", "#f2f6ff"},
    {"trim9", "#1f7a44"},
    {"trim10", "#f5b83d"},
    {"trim11", "#8f1f34"},
};
}  // namespace

std::string palette::hex(std::string_view color) {
  // Seven characters with a leading # come back as they are. A short form such as #fff is looked
  // up as a name and throws.
  if (color.size() == 7 && color[0] == '#') return std::string(color);
  for (const Named& named : colors) {
    if (named.name == color) return std::string(named.hex);
  }
  throw std::runtime_error("unknown colour '" + std::string(color) + "'");
}

int palette::number(std::string_view color) {
  // Skips the # and reads the rest as base 16, so "gold" gives 0xf5b83d.
  return static_cast<int>(std::strtol(hex(color).c_str() + 1, nullptr, 16));
}

namespace {
std::string write(double red, double green, double blue) {
  // Room for the #, six digits and the closing zero. Clamping keeps each channel at two digits.
  char text[8];
  auto byte = [](double share) { return static_cast<int>(std::lround(std::clamp(share, 0.0, 1.0) * 255)); };
  std::snprintf(text, sizeof text, "#%02x%02x%02x", byte(red), byte(green), byte(blue));
  return text;
}
}  // namespace

// A share of 0 gives the first colour and 1 the second; halfway from #000000 to #ffffff is
// #808080.
std::string palette::mix(std::string_view from, std::string_view to, double share) {
  int a = number(from), b = number(to);
  auto part = [&](int shift) {
    double x = a >> shift & 255, y = b >> shift & 255;
    return (x + (y - x) * share) / 255;
  };
  return write(part(16), part(8), part(0));
}

// Hue and saturation stay, the lightness moves.
std::string palette::light(std::string_view color, double share) {
  int from = number(color);
  double part[] = {(from >> 16 & 255) / 255.0, (from >> 8 & 255) / 255.0, (from & 255) / 255.0};
  double high = *std::max_element(part, part + 3), low = *std::min_element(part, part + 3);
  double lightness = (high + low) / 2, range = high - low;
  // Greys have no range, which also covers black and white, where the divisor would be zero.
  double saturation = range ? range / (1 - std::abs(2 * lightness - 1)) : 0;
  // A positive share moves towards white, a negative one towards black: from 0.4, a share of 0.5
  // gives 0.7 and -0.5 gives 0.2.
  double target = share > 0 ? lightness + (1 - lightness) * share : lightness * (1 + share);
  double targetRange = saturation * (1 - std::abs(2 * target - 1));
  // Each channel keeps its relative place within the new range. For #993333 and 0.5, lightness
  // goes from 0.4 to 0.7 and range from 0.4 to 0.3, so the channels become 0.85, 0.55 and 0.55,
  // written as #d98c8c.
  auto moved = [&](double value) { return target + (range ? (value - lightness) / range * targetRange : 0); };
  return write(moved(part[0]), moved(part[1]), moved(part[2]));
}
