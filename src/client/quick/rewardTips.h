#pragma once

namespace Quick {

// A gain floats up: an item, and how many of it. One that isn't wanted `atOnce` is dropped when the reward screen will
// tell of it.
void AddRewardTip(int itemId, int count, bool atOnce = false);
void nextTipPop();  // goes on with the tips that came during a match

}  // namespace Quick
