#pragma once
#include "base/Slots.h"
#include "display/Node.h"

// Who holds down OK of a dialog that costs diamonds isn't asked again until the program ends: all of them then confirm
// by themselves.
struct DiamondDialogs {
  bool confirmed = false;
  void watch(Node& okButton, Scope& dialog);
};
