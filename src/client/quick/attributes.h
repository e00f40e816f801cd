#pragma once
#include "layout/nodes.h"
#include "model/PlayerVO.h"

namespace Quick {
// A player's measures in a panel's "weight", "tall", "speed" and "constitution"; what he can do and what he may become
// in "shoot" and its seven like, each with a bar: "curLevel" over the track of "shootBar".
void showAttributes(const PlayerVO& player, const Container& panel);
}  // namespace Quick
