#pragma once

// The award of the last match, until the user has seen it.
struct HeldAward {
  bool valuesOnly = false;  // no cards: the reward screen then tells of every gain itself
};

namespace Quick {

// A gain floats up: an item, and how many of it. One that isn't wanted `atOnce` is dropped when the held award tells of
// it.
void AddRewardTip(int itemId, int count, bool atOnce = false);
void nextTipPop();  // goes on with the tips that came during a match

}  // namespace Quick
