#pragma once
#include "match/views/pitch/Pitch.h"

namespace match {
// What a frame's `Skill` shows: the offside line, or a mark at the player's name and a pop-up on his team's side of the
// screen. A negative id ends the line or the mark. `isOwn`: the player is on the user's side.
void playPlayerSkill(Pitch& pitch, int object, int skillId, const MatchPlayersInfo* players, bool isOwn);
void removePlayerSkillPopups();
}  // namespace match
