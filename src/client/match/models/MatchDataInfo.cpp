/*
 * Answers lookups in a loaded match: a frame by its number, the player list in force at a frame,
 * and the kit an object wears.
 */
#include "match/models/MatchDataInfo.h"

namespace match {
Kit MatchHead::kitOf(int object) const {
  if (isHome(object)) return isGoalkeeper(object) ? Kit{HomeGKClothes, HomeGKTrousers} : Kit{HomeClothes, HomeTrousers};
  return isGoalkeeper(object) ? Kit{AwayGKClothes, AwayGKTrousers} : Kit{AwayClothes, AwayTrousers};
}

const MatchFrameInfo* MatchDataInfo::getFrameInfoByFrame(int frame) const {
  if (Frames.empty() || frame < Frames.front().FrameIndex || frame > Frames.back().FrameIndex) return nullptr;
  // Relies on Frames having no gaps: with a first frame of 101, frame 105 is element 4.
  return &Frames[frame - Frames.front().FrameIndex];
}

const MatchPlayersInfo* MatchDataInfo::getPlayersByFrame(int frame) const {
  for (const auto& list : allMatchPlayers)
    if (list.startFrame <= frame && frame <= list.endFrame) return &list;
  return nullptr;
}
}  // namespace match
