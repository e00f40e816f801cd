#pragma once
#include "display/Node.h"

namespace Quick {
// Stars fly from something that has grown.
void playBurst(Node& from);
void releaseBurst();  // its pictures, once the screen closes that has played it
}  // namespace Quick
