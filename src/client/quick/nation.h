#pragma once
#include "layout/LayoutPack.h"

namespace Quick {
// A national team and the weather in which it is strong, in the layout's "nation-detail". 0: the world.
void showNation(int teamId, const Container& detail, const LayoutPack& pack);
}  // namespace Quick
