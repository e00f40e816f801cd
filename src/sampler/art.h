#pragma once
#include "display/NineSlice.h"

// Pictures that the sampler draws for itself, in the house's colours.
namespace art {
constexpr int night = 0x0B1830, panel = 0x14284A, edge = 0x2B4A7A, green = 0x1E9E5A, gold = 0xF5B83D, red = 0xE0483E,
              white = 0xF2F6FF, pale = 0x9DB2D0;

Ref<NineSlice> box(double width, double height, int color, int edge, double radius = 12);
Ref<Texture> ball(int size, int color);  // lit from the top left
Ref<Texture> football(int size);
Ref<Texture> dot(int size);
Ref<Texture> star(int size, int color);
Ref<Texture> arrow(int size, int color);     // pointing down
Ref<Texture> portrait(int size, int shirt);  // a player on a green pitch
Ref<Texture> tick(int size, bool on, bool round);
}  // namespace art
