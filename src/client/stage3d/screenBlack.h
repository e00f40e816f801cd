#pragma once
#include "base/Scope.h"

// One black overlay over the whole screen, for cuts of the camera. It lets touches through.
void showScreenBlack();                      // it stays
void hideScreenBlack(double seconds = 0.8);  // fades it out, if it is there
void showCameraBlack(double seconds = 0.8);  // black at once, then fading out

// To black in 0.1 s and back in 0.9 s; an overlay that is made for this swallows touches. `done` comes after that
// second, also when another fade has taken the overlay over.
void fadeThroughBlack(Scope& scope, std::function<void()> done);
