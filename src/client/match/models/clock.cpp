/*
 * Divides the frame by the head's rate to get seconds. The shoot-out is tested first, and a
 * PenaltyFrame of 0 means none.
 */
#include "match/models/clock.h"

#include <fmt/format.h>

#include "base/Number.h"

std::string match::outPutTime(int frame, const MatchHead& head, bool needSkip) {
  if (head.PenaltyFrame != 0 && frame >= head.PenaltyFrame) return "点球";
  int seconds = number::wrapToInt(frame / head.TimeRate);
  if (frame > head.HalfEndFrames) seconds -= head.HalfAddFrames;
  if (needSkip && seconds % 5 != 0) return {};
  return fmt::format("{:02}:{:02}", seconds / 60, seconds % 60);
}
