/*
 * Reads the steps that a special frame sets off, and answers what they leave open: who celebrates,
 * which way a side attacks and how long the camera stays. It works from the frame, the match data
 * and the tables, and keeps nothing.
 */
#include "match/models/script.h"

#include "base/Number.h"
#include "match/models/playerRules.h"

namespace match {
std::vector<ScriptStep> scriptOf(int specialFrame) {
  std::vector<ScriptStep> steps;
  const auto& table = rows<SpecialFrame>();
  // Special frames count from 1, so 0 means none.
  if (specialFrame < 1 || specialFrame > std::ssize(table)) return steps;
  for (const auto& text : table[specialFrame - 1]->steps()) {
    auto parts = text::split(text, "_");
    parts.resize(3);
    // "2_5_3" is a banner with id 5 that lasts 3 seconds.
    ScriptStep step{number::toInt(parts[0]), number::toInt(parts[1]), number::toInt(parts[2])};
    if (step.type < ScriptStep::sound || step.type > ScriptStep::camera) break;
    steps.push_back(step);
  }
  return steps;
}

double focusSeconds(const MatchFrameInfo& frame) {
  auto action = getActionConfigById(frame.FrameDataArray[frame.specialFramePlayerId].Action);
  // The action's frames run at 30 a second: a `beforeFrame` of 15 gives 1.3 seconds.
  return (action ? action->beforeFrame / 30.0 : 0) + 0.8;
}

int celebrant(const MatchFrameInfo& frame, const MatchDataInfo& data) {
  constexpr int homeStriker = 10, awayStriker = 21, longestSinceGoal = 60;
  int object = frame.specialFramePlayerId ? frame.specialFramePlayerId : homeStriker;
  if (frame.ScoresIndex == 0) return object;
  const auto& score = data.Scores[frame.ScoresIndex - 1];
  // A score from longer ago belongs to an earlier goal and says nothing about this one.
  if (frame.FrameIndex - getRealFrames(score.FrameIndex) > longestSinceGoal) return object;
  int before = frame.ScoresIndex > 1 ? data.Scores[frame.ScoresIndex - 2].HomeTeamGoals : 0;
  bool home = score.HomeTeamGoals > before;
  // If the named player isn't of the side whose goals rose, it was an own goal, and the other
  // side's striker celebrates.
  return home == isHome(object) ? object : home ? homeStriker : awayStriker;
}

bool attacksRight(int object, const MatchFrameInfo& frame) {
  return frame.FrameDataArray[isHome(object) ? 12 : 1].X > Const::MATCH_WIDTH / 2;
}
}  // namespace match
