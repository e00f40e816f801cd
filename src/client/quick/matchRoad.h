#pragma once
#include <cmath>

#include "model/CurrentMatch.h"
#include "runtime/ModuleName.h"
#include "runtime/OpenBody.h"

// The road into a match and back to the screens.
namespace Quick {

// A match is near. If none has begun `patienceMs` after its kick-off (in server time; now, if that is unknown or over),
// he gets on without it.
constexpr double lineupPatienceMs = 180'000, joiningPatienceMs = 15'000;
void awaitMatch(double patienceMs = lineupPatienceMs, double kickOff = NAN);
void stopAwaitingMatch();  // it begins, or an opponent is sought again
void missMatch();          // there will be none: he gets on now
bool isInRoom();           // one of his own is prepared

void waitForLineups();  // as a spectator
void joinRunningMatch(int matchId);
void matchStart(int kind);  // its screen opens; `kind` is what its header says, or 0 when he only watches
void CloseOthersInMatch();  // whatever was open for its sake
void matchEnd();            // it is over, or the user leaves it: on to the screen that follows it
void afterReward();         // he has claimed it
void BackToMainScreen();    // after a lost match with some advice

// Where that leads.
struct ScreenAfterMatch {
  ModuleName module;
  OpenBody body;
};
ScreenAfterMatch screenAfter(const CurrentMatch& match, int roleLevel, int result);

// The screen is black at once, and clears up again.
void playBackLayer(double seconds = 1, Callback<> cleared = {});

}  // namespace Quick
