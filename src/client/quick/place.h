#pragma once
#include "display/Quad.h"
#include "runtime/Screen.h"

namespace Quick {

// In the middle of the screen, for what lies on a scaled layer: its whole, or the part "DragSp" that stands for it.
void updateStageSize(Node& target);
// The same with its origin in the middle, for what is drawn around it.
void updateStageSizeHalf(Node& target);

// Pixels of the screen in units of the design stage.
inline Point globalToLocation(Point screenPoint) { return screenPoint * (1 / screen().minScale); }

// A quad that covers the screen on a scaled layer.
Ref<Quad> fullScreenQuad(double alpha, int color = 0);

}  // namespace Quick
