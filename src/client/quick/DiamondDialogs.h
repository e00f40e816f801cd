#pragma once
#include "base/Slots.h"
#include "display/Node.h"

// Who holds down OK of a dialog that costs diamonds isn't asked again until the program ends: all of them then confirm
// by themselves.
struct DiamondDialogs {
  bool confirmed = false;
  enum Presses { firstPress, everyPress };  // that may become such a hold
  void watch(Node& okButton, Scope& dialog, Presses presses = everyPress);
};
