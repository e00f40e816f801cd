#pragma once
#include "Node.h"

namespace Quick {
// Stars fly from something that has grown.
void playBurst(Node& from);
}  // namespace Quick
