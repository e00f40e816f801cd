#pragma once
#include <vector>

#include "runtime/ModuleName.h"

// From one login to the next.

void showLoadUIBG();    // back to the login, from wherever the user is: both connections close, all screens go
void forgetAccount();   // whatever the last login has told of its manager: the next one may be another's
void logOut();          // by the store where the edition has one
void removeLoadUIBG();  // the launcher's loading screen fades over the game's first one

// Between large screens: effects, single pictures, and the packs of all modules but those.
void clearMemoryNormal(const std::vector<ModuleName>& keeps = {});
// Around a match: effects, single pictures, and all but the newest packs; −1 leaves the packs alone.
void clearMemoryNotUI(int numUi = -1);
