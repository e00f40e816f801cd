#pragma once
#include "model/News.h"

namespace Quick {

// Shows the next arrival that `News` holds, unless a match or an earlier arrival is on show, and after any dialog:
// first the nations that prestige has won, then each player in the showcase of the recruitment screen. Call it after
// adding one, and when one has been seen.
void showNextArrival();

}  // namespace Quick
