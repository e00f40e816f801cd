#pragma once
#include "base/Number.h"
#include "display/Container.h"
#include "model/DreamCup.h"

// What the screens of the cup share.

void showCupSlot(Container& slot, const CupMemberDTO* member);        // name, head and title; null empties it
void showCupPosition(Container& holder, const CupMemberDTO& member);  // name, the own one in yellow, and mark
void hideCupMarks(Container& holder);

// Shrinks it around its pivot along one axis, lets it change, and grows it again.
void flipOver(Node& node, double Node::*axis, std::function<void()> change);

// Whole seconds, and never below 0.
inline int secondsUntil(double deadline, double serverTime) {
  return number::wrapToInt(std::clamp((deadline - serverTime) / 1000, 0.0, 1e6));
}
