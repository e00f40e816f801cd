#pragma once
#include "match/models/MatchDataInfo.h"

namespace match {
// Picks each score and each caption once from the frames that are played. A replay takes a new one.
class Announcer {
 public:
  // Null when the frame brings none.
  const MatchScoreInfo* newScore(const MatchFrameInfo& frame, const MatchDataInfo& data);
  const MatchCommentInfo* newCaption(const MatchFrameInfo& frame, const MatchDataInfo& data);

 private:
  int lastScoreIndex_ = 0, lastCommentIndex_ = 0;
};

// Whether a caption of a live match shakes the device of who manages that side (1 home, 2 away).
bool vibrates(const MatchCommentInfo& caption, int side);
}  // namespace match
