#pragma once
#include "match/models/MatchDataInfo.h"

// What a special frame sets off: the steps of its row in "specialFrames".
namespace match {
struct ScriptStep {
  enum Type { sound = 1, banner, blackFade, showPlayers, releaseBall, wait, lineUps, camera };
  int type = 0, id = 0;
  int seconds = 0;  // for which a banner, a wait or the line-ups hold the match, or a camera step lasts
};

// They end before the first step of an unknown type; a frame without a row has none.
std::vector<ScriptStep> scriptOf(int specialFrame);

// How long the camera looks over the shoulder of who takes a set piece, when his step leaves that to his action.
double focusSeconds(const MatchFrameInfo& frame);

// Who celebrates the goal of this frame: whoever it names, unless it was an own goal, as the score tells.
int celebrant(const MatchFrameInfo& frame, const MatchDataInfo& data);
bool attacksRight(int object, const MatchFrameInfo& frame);  // where the other side's goalkeeper stands
}  // namespace match
