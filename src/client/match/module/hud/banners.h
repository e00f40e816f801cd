#pragma once
#include "base/Scope.h"

namespace match {

// The banner of a period or an incident, in the middle of the screen; several may play at once. `id` is a
// Const::SpecialFrameId, and one without a banner shows nothing.
void showBanner(int id, Scope& scope);

}  // namespace match
