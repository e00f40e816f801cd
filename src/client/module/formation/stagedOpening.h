#pragma once
#include "lineup/LineupEditor.h"

// The screen assembles itself: the pitch opens, the columns come in piece by piece, then the starters, the bench and
// the clock. `usable` is called when its buttons are in place, `done` when the players are.
void playStagedOpening(LineupEditor& editor, Scope& scope, std::function<void()> usable, std::function<void()> done);
