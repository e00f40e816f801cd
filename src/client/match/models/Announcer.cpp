/*
 * Compares the indices a played frame carries with those last handed out, so a score or caption in
 * force for many frames is picked once.
 */
#include "match/models/Announcer.h"

namespace match {
const MatchScoreInfo* Announcer::newScore(const MatchFrameInfo& frame, const MatchDataInfo& data) {
  if (frame.ScoresIndex == 0 || frame.ScoresIndex == lastScoreIndex_) return nullptr;
  lastScoreIndex_ = frame.ScoresIndex;
  return &data.Scores[lastScoreIndex_ - 1];
}

const MatchCommentInfo* Announcer::newCaption(const MatchFrameInfo& frame, const MatchDataInfo& data) {
  if (frame.CommentsIndex == 0 || frame.CommentsIndex == lastCommentIndex_) return nullptr;
  // A caption at server frame 50 is due at frame 100.
  const auto& caption = data.Captions[frame.CommentsIndex - 1];
  // One whose moment has passed is only heard by who has just joined.
  if (lastCommentIndex_ != 0 && getRealFrames(caption.FrameIndex) != frame.FrameIndex) return nullptr;
  // A caption passed over as late doesn't get here, so the last index still names the one before
  // it.
  lastCommentIndex_ = frame.CommentsIndex;
  return &caption;
}

bool vibrates(const MatchCommentInfo& caption, int side) {
  return caption.kind == "*1" && ((side == 1 && caption.IsMain == "T") || (side == 2 && caption.IsMain == "F"));
}
}  // namespace match
